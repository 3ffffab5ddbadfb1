// A picture in a rectangle: stretched, cut in nine, repeated or filled in part.
#pragma once

#include "engine/core/asset.h"
#include "engine/render/forms.h"
#include "engine/ui/graphic.h"

namespace engine {

class Picture;

enum class EImage {
  Plain,   // stretched to the rectangle
  Sliced,  // corners keep their size; the picture says where they end
  Tiled,   // repeated
  Filled   // the part that `fill` and `from` say
};

class Image : public Graphic {
 public:
  Asset<Picture> picture;  // none: a plain area of the colour
  EImage form = EImage::Plain;
  EFill from = EFill::Left;
  float fill = 1;           // 0 to 1
  bool keepsShape = false;  // as large as fits without stretching

  void Fields(FieldList& f) override;
  void Show(const Asset<Picture>& newPicture) { picture = newPicture; }
  void SetNativeSize();  // the rectangle takes the picture's size
};

}  // namespace engine
