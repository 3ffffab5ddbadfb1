// A warning or shadow from the pool that lasts as long as this does. Kept in a routine it goes whatever ends that:
//
//   Mark mark(warningPrefab, place, radius, 1.5f);
//   co_await engine::Seconds(1.5f);
#pragma once

#include "engine/core/object.h"

namespace ZD {

class Mark {
 public:
  Mark() = default;
  // None without a template. Those of Marks/ have a radius of 1, and fill up in a second unless a time is said.
  Mark(const engine::Ref<engine::Object>& original, engine::Vec2 place, float scale = 1, float seconds = 0);
  // The way of who is about to drive it, so wide: Marks/Line from one place to another.
  Mark(const engine::Ref<engine::Object>& line, engine::Vec2 from, engine::Vec2 to, float width);
  Mark(Mark&& other) noexcept { *this = std::move(other); }
  Mark& operator=(Mark&& other) noexcept;
  ~Mark() { Hide(); }

  void TellOwner(engine::Component& owner) const;  // who will strike there
  void MoveTo(engine::Vec2 place) const;
  void Hide();
  void LeaveTo(engine::Component& keeper, float seconds);  // it stays so long, or goes with the keeper
  engine::Object* Get() const { return shown.Get(); }
  explicit operator bool() const { return static_cast<bool>(shown); }

 private:
  engine::LifeRef<engine::Object> shown;
};

}  // namespace ZD
