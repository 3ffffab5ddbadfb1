// A part of the profile that a higher folder owns: captains, avatars, the campaign's missions. It joins by one line in
// its own .cpp, and is reached by Player::Part:
//   static const InProfile<MapController> registered("mapController");
//   MapController& MapController::Current() { return Player::Instance->Part<MapController>(); }
#pragma once

#include <memory>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/ref.h"

namespace ZD {

class ProfilePart : public engine::Referable {
 public:
  virtual ~ProfilePart() = default;
  virtual void Load() = 0;  // from the store, once, into a new object
  virtual void Save() {}    // with the whole profile. What must not be lost is better stored when it changes.
};

struct ProfilePartType {
  using Make = ProfilePart* (*)();
  // Those that profile_part.cpp names load in that order, the others after them.
  ProfilePartType(std::string_view name, const std::type_info& type, Make make);

  std::string_view name;
  const std::type_info& type;
  Make make;
};
template <class T>
struct InProfile : ProfilePartType {
  explicit InProfile(std::string_view name)
      : ProfilePartType(name, typeid(T), [] { return static_cast<ProfilePart*>(new T); }) {}
};

// The parts of one player. One that fails to load or save is logged, and the others go on.
class ProfileParts {
 public:
  void Load();  // all anew
  void Save();
  ProfilePart& Get(const std::type_info& type);

 private:
  struct Made {
    const ProfilePartType* type;
    std::unique_ptr<ProfilePart> part;
    bool isLoaded = false;
  };
  std::vector<Made> made;
};

}  // namespace ZD
