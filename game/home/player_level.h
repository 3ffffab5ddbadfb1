// The player's level, and how far it is to the next.
#pragma once

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace ZD {

void ShowPlayerLevel(engine::Label& level, engine::Slider& bar, engine::Label& percent);

}  // namespace ZD
