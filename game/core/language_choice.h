// The player's language: chosen by hand, else the device's. A part of the GameManager.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/bus.h"
#include "engine/core/event.h"

namespace ZD {

class LanguageChoice {
 public:
  void SetLanguage(std::string_view code);                    // English for one that the game doesn't speak
  static std::string GetCodeLanguage(std::string_view name);  // "de" for "German", "en" for an unknown name
  // What others' texts are translated into: as chosen, also when the game itself doesn't speak it.
  std::string GetKeyLanguage() const;
  engine::Event<> OnChangeLanguage;  // for texts put together in code

 protected:
  ~LanguageChoice() = default;
  void InitLocalization();
};

namespace Messages {
inline constexpr engine::Message<> EVENT_CHANGE_LANGUAGE{
    "EVENT_CHANGE_LANGUAGE"};  // the player has chosen another in the settings
}  // namespace Messages

}  // namespace ZD
