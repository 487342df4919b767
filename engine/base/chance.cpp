#include "engine/base/chance.h"

#include <cstdlib>
#include <random>

static std::minstd_rand s_looks(20100101);

namespace Chance {
uint32_t next() {
    return uint32_t((uint64_t(s_looks()) << 16 ^ s_looks()) & 0x7FFFFFFF);
}
float unit() {
    return float(next() >> 7) / float(1 << 24);
}

void fillFromSystem(void* bytes, unsigned count) {
    arc4random_buf(bytes, count);
}
}
