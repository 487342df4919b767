// A picture that a tap switches between two looks.
#pragma once

#include "engine/widgets/image_view.h"

class CheckBox : public ImageView {
public:
    CheckBox();
    void setPictures(const std::string& off, const std::string& on);
    bool isSelected() const { return _selected; }
    void setSelected(bool selected);  // does not run onChange
    void onChange(std::function<void(bool)> callback) { _change = std::move(callback); }
    void click() override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    std::string _off, _on;
    std::function<void(bool)> _change;
    bool _selected = false;
};
