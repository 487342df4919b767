// Points, sizes and colours. The y axis points up; angles are degrees, clockwise.
#pragma once

#include <cmath>
#include <cstdint>
#include <string_view>

struct Vec2 {
    float x = 0, y = 0;

    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2 operator*(float f) const { return {x * f, y * f}; }
    Vec2 operator/(float f) const { return {x / f, y / f}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    bool operator==(const Vec2&) const = default;

    float length() const { return std::hypot(x, y); }
    float distanceTo(Vec2 o) const { return (o - *this).length(); }
    Vec2 normalized() const {  // the zero vector stays what it is
        float l = length();
        return l > 0 ? *this / l : *this;
    }
};

struct Size {
    float width = 0, height = 0;

    Size operator+(Size o) const { return {width + o.width, height + o.height}; }
    Size operator-(Size o) const { return {width - o.width, height - o.height}; }
    Size operator*(float f) const { return {width * f, height * f}; }
    Size operator/(float f) const { return {width / f, height / f}; }
    bool operator==(const Size&) const = default;
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    Rect() = default;
    Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
    Rect(Vec2 origin, Size size) : Rect(origin.x, origin.y, size.width, size.height) {}
    bool operator==(const Rect&) const = default;

    Vec2 origin() const { return {x, y}; }
    Size size() const { return {width, height}; }
    Vec2 center() const { return {x + width / 2, y + height / 2}; }
    float maxX() const { return x + width; }
    float maxY() const { return y + height; }
    bool contains(Vec2 p) const { return p.x >= x && p.x <= maxX() && p.y >= y && p.y <= maxY(); }
    bool intersects(const Rect& o) const {
        return x <= o.maxX() && o.x <= maxX() && y <= o.maxY() && o.y <= maxY();
    }
};

// Distances from the edges of a picture to the part that may be stretched.
struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Insets&) const = default;
    explicit operator bool() const { return left || top || right || bottom; }
};

struct Color {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    bool operator==(const Color&) const = default;

    // "#RRGGBB" or "#RRGGBBAA", with or without the hash; white where it can't be read.
    static Color fromHex(std::string_view hex);
};

// Maps (x, y) to (a·x + c·y + tx, b·x + d·y + ty).
struct Affine {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
    bool operator==(const Affine&) const = default;

    Vec2 operator()(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    Affine operator*(const Affine& inner) const {  // inner first
        return {a * inner.a + c * inner.b,        b * inner.a + d * inner.b,
                a * inner.c + c * inner.d,        b * inner.c + d * inner.d,
                a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    Affine inverse() const;  // of a flattened map: every point goes to its origin
    static Affine translation(Vec2 by) { return {1, 0, 0, 1, by.x, by.y}; }
};

// The smallest upright rectangle around a mapped one.
Rect bounds(const Affine& map, const Rect& rect);
