// For a button that takes the place of another one, and costs something or leads away: who taps twice must
// not hit it. It answers fingers a moment later.
#pragma once

class Widget;

void answerLater(Widget* button);  // or null
