// How the next battle of boss mode is paid for, as its card and its stages show it.
#pragma once

#include <string>

namespace ZD {

enum class EBossPlay { Free, Ads, None };

EBossPlay NextBossPlay();
std::string BossPlaysText();  // "Free 1/3", or that none is left

}  // namespace ZD
