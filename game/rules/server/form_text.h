// Form text, as the servers take it: name=value&name=value.
#pragma once

#include <string>
#include <string_view>

// What players type must not become a field of its own, nor a "+" a blank. All else is sent as it stands.
std::string formValue(std::string_view text);
