// A line that the player types into. A tap opens the keyboard, a tap elsewhere or Enter closes it.
#pragma once

#include "engine/widgets/text.h"

class TextField : public Text, private Typist {
public:
    TextField();
    void setPlaceholder(const std::string& text, Color color);
    void changeWords(const std::string& placeholder) override {
        setPlaceholder(placeholder, _placeholderColor);
    }
    void setMaxLength(int characters) { _maxLength = characters; }
    void setValue(const std::string& text);
    const std::string& value() const { return _value; }
    void onEdit(std::function<void()> callback) { _edit = std::move(callback); }
    bool isEditing() const { return _editing; }

    void onExit() override;
    void draw(Canvas& canvas) override;

protected:
    void onFinger(const Touch& touch) override;
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    void type(const std::string& utf8) override;
    void eraseLast() override;
    void finish() override;
    void change(const std::u32string& characters);
    void edit(bool editing);
    void show();

    std::string _value, _placeholder;
    Color _placeholderColor;
    std::function<void()> _edit;
    int _maxLength = 0;
    bool _editing = false;
};
