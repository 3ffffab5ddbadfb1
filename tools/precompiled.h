// What most files include and seldom changes, compiled once. A file still includes what it uses.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/box_format.h"
#include "engine/core/bus.h"
#include "engine/core/layers.h"
#include "engine/core/log.h"
#include "engine/core/observable.h"
#include "engine/core/table.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sorting.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/time/date.h"
#include "engine/time/format.h"
#include "engine/time/random.h"
#include "engine/time/routine.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "engine/ui/graphic.h"
#include "engine/ui/rect.h"

// Compiled once, in engine/core/instances.cpp, not in every file that uses them.
extern template class std::basic_string<char>;
extern template class std::vector<std::string>;
extern template class std::vector<engine::Data>;
extern template class std::vector<std::pair<std::string, engine::Data>>;
extern template class std::function<void()>;
extern template class engine::Event<>;
extern template const engine::FieldType& engine::FieldTypeOf<bool>();
extern template const engine::FieldType& engine::FieldTypeOf<int>();
extern template const engine::FieldType& engine::FieldTypeOf<int64_t>();
extern template const engine::FieldType& engine::FieldTypeOf<float>();
extern template const engine::FieldType& engine::FieldTypeOf<double>();
extern template const engine::FieldType& engine::FieldTypeOf<std::string>();
extern template const engine::FieldType& engine::FieldTypeOf<engine::Vec2>();
extern template const engine::FieldType& engine::FieldTypeOf<engine::Vec3>();
extern template const engine::FieldType& engine::FieldTypeOf<engine::Color>();
extern template const engine::FieldType& engine::FieldTypeOf<engine::Event<>>();
extern template const engine::FieldType& engine::FieldTypeOf<engine::Ref<engine::Object>>();
extern template const engine::FieldType& engine::FieldTypeOf<std::vector<int>>();
extern template const engine::FieldType& engine::FieldTypeOf<std::vector<float>>();
extern template const engine::FieldType& engine::FieldTypeOf<std::vector<std::string>>();
extern template const engine::FieldType& engine::FieldTypeOf<std::vector<engine::Vec2>>();
extern template const engine::FieldType& engine::FieldTypeOf<std::vector<engine::Vec3>>();
extern template const engine::FieldType& engine::FieldTypeOf<std::vector<engine::Ref<engine::Object>>>();
