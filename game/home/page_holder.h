// A place in the scroller of the home screen. Its page costs nothing while it is out of sight.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class MainScrollPage;

class PageHolder : public engine::Component {
 public:
  void Hold(int pageIndex);
  int Index() const { return index; }
  void Show();  // the page comes to the front
  void Hide();

  void OnLateFrame() override;

 private:
  engine::Ref<MainScrollPage> page;
  int index = 0;
  bool isInFront = false;
};

}  // namespace ZD
