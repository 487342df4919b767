// What the device offers stands behind small interfaces, so that a phone, the desktop and a test can each
// bring their own.
#pragma once

// Puts another implementation in place while it lives.
template <class T>
class Replace {
public:
    explicit Replace(T& other) : _before(T::use(&other)) {}
    ~Replace() { T::use(_before); }
    Replace(const Replace&) = delete;

private:
    T* _before;
};
