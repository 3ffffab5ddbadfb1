// What the widgets of a world share in a frame: before drawing, layouts with changes place their children, and the
// canvases go to where the camera is.
#pragma once

#include <vector>

#include "engine/core/ref.h"

namespace engine {

class Canvas;
class Layout;
class World;

class Interface {
 public:
  explicit Interface(World& world);
  ~Interface();
  static Interface& Current();

  // Counts changes of the language, so that texts know when they are out of date.
  static uint32_t Translations() { return translations; }

  void Add(Canvas& canvas);
  void Add(Layout& changed);  // to be laid out in this frame

 private:
  void CountTranslation() { ++translations; }
  void LayOut();
  void FollowCamera();

  static inline uint32_t translations = 0;
  std::vector<Ref<Canvas>> canvases;
  std::vector<Ref<Layout>> layouts;
};

}  // namespace engine
