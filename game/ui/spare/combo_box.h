// Picks one of several texts with an arrow on either side. The node's tag is the chosen index.
#pragma once

#include <string>
#include <vector>

#include "engine/widgets/text.h"

class cComboBox : public Component {
public:
    void setValues(std::vector<std::string> values);  // shows the first
    void setIndex(int index);

    void onAdd() override;

private:
    Weak<Text> _lblTitle;
    Weak<Widget> _btnLeft, _btnRight;
    std::vector<std::string> _values;
    int _index = 0;
};
