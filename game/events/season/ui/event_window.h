// What the season's windows have in common.
#pragma once

#include <string>

#include "engine/core/asset.h"
#include "engine/core/math.h"
#include "engine/render/picture.h"
#include "game/data/ids/item_ids.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class ProductButton;

// It is told each second to show its times, and closes with the exchange.
class EventWindow : public UIBase {
 public:
  void Show() override;

 protected:
  virtual void ShowTimes() {}
  virtual void CloseWithExchange() { Hide(); }

  static std::string EventLine();  // "Ends in 3d 4h", as markup
  static std::string ExchangeLine();
  static std::string NextEndLine();  // the first while the event runs, then the second

 private:
  void Follow();

  bool wasOpen = false;
};

// A tab of the event's window. It is filled when it is first chosen.
class EventFrame : public engine::Component {
 public:
  virtual void LoadData() = 0;
};

// The edition's pictures and name at the head of a window.
class EventBanner : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { LoadIcon(); }

 private:
  void LoadIcon();

  bool isShop = false;
  engine::Ref<engine::Image> iconNameEvent, iconBGNameEvent, iconBGBannerEvent, iconFxBannerEvent;
  engine::Ref<engine::Label> txtNameEvent;
};

// At its own size; without a picture it is hidden.
void ShowOrHide(engine::Image& image, const engine::Asset<engine::Picture>& picture);

// Lets the button sell that product. In the exchange's last hour it warns first.
void SellForEvent(ProductButton& button, const std::string& productId);

}  // namespace ZD
