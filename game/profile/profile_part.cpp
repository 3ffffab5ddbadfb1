/*
 * Registers the types of profile parts, and makes, loads and saves one object of each for a
 * player. Types join during static initialization; Load then walks them in their sorted order, and
 * Get makes a part early when another asks for it. Exceptions from a part's Load or Save end in
 * Try, which logs them under the type's name.
 */
#include "game/profile/profile_part.h"

#include <algorithm>
#include <stdexcept>
#include <string>

namespace ZD {

namespace {

constexpr std::string_view ORDER[] = {"frameInfo",         "modeSurvival",     "mapController",
                                      "avatarInfo",        "captainInventory", "ControllerMuseum",
                                      "InforEnemyControl", "CaptainNewData",   "achievements"};

std::vector<const ProfilePartType*>& Types() {
  static std::vector<const ProfilePartType*> types;
  return types;
}

bool Try(const ProfilePartType& type, ProfilePart& part, void (ProfilePart::*step)()) {
  try {
    (part.*step)();
    return true;
  } catch (...) {
    engine::LogException(std::string(type.name).c_str());
    return false;
  }
}

}  // namespace

ProfilePartType::ProfilePartType(std::string_view name, const std::type_info& type, Make make)
    : name(name), type(type), make(make) {
  Types().push_back(this);
  // Sorts by place in ORDER, then by name. A name not listed there gets the end position, 9,
  // behind "achievements" at 8, so the result doesn't depend on which file registered first.
  std::ranges::sort(Types(), {}, [](const ProfilePartType* part) {
    return std::pair(std::ranges::find(ORDER, part->name), part->name);
  });
}

void ProfileParts::Load() {
  made.clear();
  for (const ProfilePartType* type : Types()) Get(type->type);
}

// One that is only half loaded would write over what it hasn't read. Saving one may make another.
void ProfileParts::Save() {
  // Goes by index and reads the size anew, because a part made during a save grows the vector and
  // would invalidate iterators.
  for (size_t i = 0; i < made.size(); ++i)
    if (made[i].isLoaded) Try(*made[i].type, *made[i].part, &ProfilePart::Save);
}

ProfilePart& ProfileParts::Get(const std::type_info& wanted) {
  for (const Made& one : made)
    if (one.type->type == wanted) return *one.part;

  const auto type = std::ranges::find_if(Types(), [&](const ProfilePartType* one) { return one->type == wanted; });
  if (type == Types().end()) throw std::logic_error(std::string("no InProfile registers ") + wanted.name());
  ProfilePart* part = (*type)->make();
  // Loading may make further parts and move the vector's elements, so the entry is found again by
  // index. Until then isLoaded is false, and a save in between skips this part.
  const size_t at = made.size();
  made.push_back({*type, std::unique_ptr<ProfilePart>(part)});  // before it loads: it may ask for itself
  const bool isLoaded = Try(**type, *part, &ProfilePart::Load);
  made[at].isLoaded = isLoaded;
  return *part;
}

}  // namespace ZD
