// The reward vocabulary: 316 names, each with a value (a quantity, or the base id of an equipment), that make rewards.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace ZD {

class BasePackage;
class Package;

namespace LoadPackage {

std::vector<std::string_view> Names();

// Adds what the pair names. False, with nothing added, when the name is unknown or its value can't be read.
bool Load(Package& package, std::string_view strData, std::string_view strValue);

// The single reward of a pair with a bonus on its quantity; none when it can't be read.
std::shared_ptr<BasePackage> LoadBasePackage(std::string_view strData, std::string_view strValue,
                                             int _quantityBonus = 0);

}  // namespace LoadPackage

}  // namespace ZD
