#include "engine/widgets/image_view.h"

ImageView* ImageView::create(const std::string& picture) {
    auto* view = make<ImageView>();
    view->setPicture(picture);
    return view;
}

void ImageView::setPicture(const std::string& name) {
    _picture = Pictures::get(name);
    if (_ownSize || name.empty()) return;
    setSize(_picture->size);
    _ownSize = false;
}

const std::string& ImageView::picture() const {
    return _picture ? _picture->name : Node::picture();
}

void ImageView::setSize(Size size) {
    Widget::setSize(size);
    _ownSize = true;
}

void ImageView::draw(Canvas& canvas) {
    if (!_picture) return;
    if (!isBright()) canvas.setGrey(true);
    canvas.picture(*_picture, {{}, size()}, _slice);
}

Ref<Node> ImageView::newOfSameKind() const {
    return makeRef<ImageView>();
}

void ImageView::copyFrom(const Node& other) {
    Widget::copyFrom(other);
    auto& view = static_cast<const ImageView&>(other);
    _picture = view._picture;
    _slice = view._slice;
    _ownSize = view._ownSize;
}
