// Short messages that need no answer. They come over any scene, also a paused one, and go by themselves or with the
// scene:  ToastManager::ShowKey("lb_check_network");
#pragma once

#include <string_view>

#include "engine/core/math.h"

namespace ZD {

// Heights are in interface units above the middle of the screen.
namespace ToastManager {

inline constexpr engine::Color YELLOW{1, 0.92156863f, 0.015686275f, 1};

void ShowMessage(std::string_view msg);  // at the top
void ShowKey(std::string_view key);      // the same for the text of that key
void ShowMessageMiddle(std::string_view msg, engine::Color color = YELLOW, float startPos = 500,
                       float destroyPos = 600);

}  // namespace ToastManager

// What the server announces to all: with a size and a time of its own.
namespace PopupMessage {

void ShowMessage(std::string_view msg, float fontSize, float timeDestroy);
void ShowMessage(std::string_view msg, engine::Color color, float fontSize, float timeDestroy);
void ShowMessage(std::string_view msg, engine::Color color, float startPos, float destroyPos, float fontSize,
                 float timeDestroy);

}  // namespace PopupMessage

}  // namespace ZD
