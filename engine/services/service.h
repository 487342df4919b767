// What the device offers stands behind small interfaces, so that a phone, the desktop and a test can each
// bring their own.
#pragma once

#include <utility>

// `class Audio : public Service<Audio>` has one implementation in use at a time: the device's own, unless
// another one is put in its place.
template <class T>
class Service {
public:
    virtual ~Service() = default;

    static T& get() { return _other ? *_other : T::own(); }
    static T* use(T* other) { return std::exchange(_other, other); }  // returns the one before; null = own

private:
    static inline T* _other = nullptr;
};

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
