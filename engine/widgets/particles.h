// Many small pictures from one source: sparks, dust, snow.
#pragma once

#include <string>
#include <vector>

#include "engine/draw/canvas.h"
#include "engine/scene/node.h"

class Particles : public Node {
public:
    enum class Space {
        World,     // what is emitted stays where it is when the emitter moves
        Relative,  // moves with the emitter's parent
        Node,      // moves with the emitter
    };

    Particles();
    ~Particles() override;
    bool init(const std::string& path);  // false when the file is missing

    void start();           // anew; what still flies goes on. A new one emits by itself.
    void stop();            // emits no more; what flies ends on its own
    bool isActive() const;  // emitting, or something still flies
    void setSpace(Space space) { _space = space; }
    void setAngle(float degrees);  // of emission, counter-clockwise from the x axis
    void setAutoRemove(bool remove) { _autoRemove = remove; }  // once nothing flies any more

    void update(float seconds) override;
    void draw(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    struct Settings;
    struct Particle;
    void emit();
    Affine toSpace() const;  // from here to where particles stay

    const Settings* _settings = nullptr;
    Ref<Picture> _picture;
    std::vector<Particle> _flying;
    Space _space = Space::World;
    float _angle = 0, _toEmit = 0, _age = 0;
    bool _emitting = false, _autoRemove = false;
};
