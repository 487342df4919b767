// Counted objects. Who keeps one says Ref<T>, who only looks says Weak<T>; nobody counts by hand.
#pragma once

#include <cstdint>
#include <type_traits>
#include <utility>

class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

protected:
    Object() = default;
    virtual ~Object();
    virtual void onDeath() {}  // the last owner has let go, and the object is still whole

private:
    template <class T>
    friend class Ref;
    template <class T>
    friend class Weak;

    struct Sight {  // outlives the object for as long as somebody looks
        Object* object;
        uint32_t lookers;
    };

    void take() { ++_owners; }
    void drop() {
        if (--_owners == 0) die();
    }
    void die();
    Sight* sight();
    static void lookAway(Sight* sight);

    uint32_t _owners = 0;
    Sight* _sight = nullptr;
};

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(T* object) : _object(object) {
        if (_object) counted()->take();
    }
    Ref(const Ref& other) : Ref(other._object) {}
    Ref(Ref&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : Ref(other.get()) {}
    ~Ref() {
        if (_object) counted()->drop();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(_object, other._object);
        return *this;
    }

    T* get() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    operator T*() const { return _object; }

private:
    Object* counted() const { return const_cast<std::remove_const_t<T>*>(_object); }

    T* _object = nullptr;
};

// Reads null from the moment its object begins to die.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* object) : _sight(object ? static_cast<Object*>(object)->sight() : nullptr) {
        if (_sight) ++_sight->lookers;
    }
    Weak(const Ref<T>& object) : Weak(object.get()) {}
    Weak(const Weak& other) : _sight(other._sight) {
        if (_sight) ++_sight->lookers;
    }
    Weak(Weak&& other) noexcept : _sight(std::exchange(other._sight, nullptr)) {}
    ~Weak() {
        if (_sight) Object::lookAway(_sight);
    }
    Weak& operator=(Weak other) noexcept {
        std::swap(_sight, other._sight);
        return *this;
    }

    T* get() const { return _sight && _sight->object ? static_cast<T*>(_sight->object) : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    operator T*() const { return get(); }

private:
    Object::Sight* _sight = nullptr;
};

// Objects that nobody may have taken yet: they are let go at the end of the tick.
class ReleasePool {
public:
    static void add(Ref<Object> object);
    static void drain();
};

// A new object for its maker to keep. Arguments go to the constructor.
template <class T, class... Args>
Ref<T> makeRef(Args&&... args) {
    return Ref<T>(new T(std::forward<Args>(args)...));
}

// A new object that lives on if somebody takes it in this tick. Where T has a matching init(...), the
// arguments go there, and the result is null when it fails.
template <class T, class... Args>
T* make(Args&&... args) {
    Ref<T> object;
    if constexpr (requires(T& t) {
                      { t.init(std::forward<Args>(args)...) } -> std::same_as<bool>;
                  }) {
        object = new T();
        if (!object->init(std::forward<Args>(args)...)) return nullptr;
    } else {
        object = new T(std::forward<Args>(args)...);
    }
    ReleasePool::add(object);
    return object;
}
