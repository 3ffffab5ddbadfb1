// A picture by its path below assets/art/ without ending: Asset<Picture>("vehicles/jeep"). The file is an SVG of ours;
// worker threads draw it for the screen's resolution, into an atlas and a cache on disk. 100 units of a drawing are
// one world unit. The root element may say more:
//   data-pivot="60 140"          the point that comes to the object's place, in drawing units; else the middle
//   data-border="16 16 16 16"    left, bottom, right and top edge of a nine-sliced picture; one number for all
// "vehicles/jeep@3" is the same drawing three times as large, as sharp as the others: for what screens show closely.
#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>

#include "engine/core/asset.h"
#include "engine/render/atlas.h"
#include "engine/render/forms.h"

namespace engine {

struct PictureJob;
struct PictureSource;

class Picture {
 public:
  static std::shared_ptr<Picture> Load(const std::string& path);
  // From a PNG, a JPEG or an SVG in memory (downloaded faces and banners); none when it is not readable.
  static std::shared_ptr<Picture> FromBytes(std::string bytes);
  ~Picture();

  // What is to be drawn for an asset: none when nobody set one, a striking placeholder when its path holds nothing.
  static const Picture* Shown(const Asset<Picture>& asset);

  // In drawing units; known at once, also while the pixels are being made.
  Vec2 Size() const { return size; }
  Vec2 Pivot() const { return pivot; }              // from the lower left corner
  const Margins& Border() const { return border; }  // of a nine-sliced one

  // Where it stands in the atlas. Waits a little for one that isn't made yet, and answers none if that was not enough.
  const Region* Find(ELook look = ELook::Normal) const;

  // Puts what is made into the atlas and answers how many pictures are still being made.
  static int Pending();
  // Waits for them as long as the frame has patience: a scene isn't shown before.
  static bool AreAllMade();
  // A fresh frame has time to wait for pictures again.
  static void SetPatience(double seconds);

 private:
  struct Copy {
    Region region;
    int version = -1;  // of the atlas
    std::shared_ptr<PictureJob> job;
  };
  explicit Picture(std::shared_ptr<const PictureSource> source, float scale = 1);
  void Order(ELook look) const;
  bool Take(Copy& copy) const;

  std::shared_ptr<const PictureSource> source;
  Vec2 size, pivot;
  Margins border;
  mutable std::array<Copy, 3> copies;
};

}  // namespace engine
