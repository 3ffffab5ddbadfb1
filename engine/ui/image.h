// A picture in a rectangle: stretched, with fixed corners, repeated or shown in part. Without one, a plain area.
#pragma once

#include "engine/core/asset.h"
#include "engine/render/forms.h"
#include "engine/render/picture.h"
#include "engine/ui/graphic.h"

namespace engine {

class Image : public Graphic {
 public:
  Asset<Picture> picture;
  EForm form = EForm::Plain;
  EFill from = EFill::Left;  // where a filled one begins
  float fill = 1;            // 0 to 1
  bool keepsShape = false;   // as large as fits without stretching

  void Fields(FieldList& f) override;
  Asset<Picture>* ShownPicture() override { return &picture; }
  void Show(std::string_view path) { picture = Asset<Picture>(path); }
  void UseNativeSize();  // the rectangle takes the picture's size

 protected:
  void Draw(Painter& painter, const Box& box) override;
};

}  // namespace engine
