// Whether a timed offer, sale or event is on.
#pragma once

namespace ZD {

enum class ETimeType { WAITING, OPEN, CLOSE };

}  // namespace ZD
