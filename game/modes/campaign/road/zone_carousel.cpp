/*
 * Moves a row of zone cards so that the chosen one is large and the others are small.
 * ZonesIndexChanged does the switch and remembers the index, from which UpdateZoneTexts later
 * writes the title. ZoneUI adds a start of its own: it first fits strip and cards to a reference
 * rectangle and then chooses the first card.
 */
#include "game/modes/campaign/road/zone_carousel.h"

#include "engine/core/world.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/core/utils/constant.h"

namespace ZD {

using engine::EEase;

// One card: an avatar, a picture and a description, with two sizes to move between.
class ZoneItem : public engine::Component {
 public:
  void Setup(engine::Object& avatar, const engine::Asset<engine::Picture>& picture,
             const engine::TextKey& description) {
    SetAvatar(avatar);
    imgZone->picture = picture;
    SetDescription(description);
  }
  // Replaces the avatar. The first child is destroyed, so the parent should hold no more than one,
  // and the object passed in must not be the one already there.
  void SetAvatar(engine::Object& avatar) {
    if (!avatarParent->Children().empty()) avatarParent->Children().front()->Destroy();
    avatar.SetParent(avatarParent.Get(), false);
    // Place and size are reset after the change of parent, so the avatar sits at the parent's
    // origin whatever it had before.
    avatar.transform.SetLocalPosition({});
    avatar.transform.SetScale(1);
  }
  void SetDescription(const engine::TextKey& key) { txtDesc->SetKey(key); }
  void Show() { engine::ScaleTo(Card(), normalSCale, 0.3f).Ease(EEase::OutBack); }
  void Away() { engine::ScaleTo(Card(), awayScale, 0.3f).Ease(EEase::Linear); }

  void Fields(engine::FieldList& f) override {
    f("avatarParent", avatarParent)("imgZone", imgZone)("txtDesc", txtDesc);
    f("awayScale", awayScale)("normalSCale", normalSCale);
  }
  // Cards start small, so the chosen one visibly grows when Show is called.
  void OnStarted() override { Card().SetScale(awayScale); }

 private:
  // Scales the first child if there is one, which leaves the item's own scale alone; an item
  // without children is scaled itself.
  engine::Transform& Card() const {
    return (object.Children().empty() ? object : *object.Children().front()).transform;
  }

  engine::Ref<engine::Object> avatarParent;
  engine::Ref<engine::Image> imgZone;
  engine::Ref<engine::Label> txtDesc;
  float awayScale = 0.5f, normalSCale = 1;
};

void ZoneCarousel::Fields(engine::FieldList& f) {
  f("zoneContent", zoneContent)("zoneDescriptions", zoneDescriptions)("zoneNames", zoneNames);
  f("txtZoneName", txtZoneName)("txtZoneStage", txtZoneStage)("currentZone", currentZone);
  f("Init", &ZoneCarousel::Init)("ZonesIndexChanged", &ZoneCarousel::ZonesIndexChanged);
  f("UpdateZoneTexts", &ZoneCarousel::UpdateZoneTexts)("ButtonPlay_Clicked", &ZoneCarousel::ButtonPlay_Clicked);
}

void ZoneCarousel::Init() {
  // Descriptions are matched to cards by index, so they are applied only if the counts agree.
  // Otherwise the cards keep the texts they have.
  if (zoneContent->Children().size() == zoneDescriptions.size())
    for (int i = 0; i < std::ssize(zoneDescriptions); ++i) Item(i)->SetDescription(zoneDescriptions[i]);
  ZonesIndexChanged(currentZone);
}

// Gives null for an index outside the row, which lets ZonesIndexChanged skip a missing card.
ZoneItem* ZoneCarousel::Item(int index) const {
  const auto zones = zoneContent->Children();
  return index >= 0 && index < std::ssize(zones) ? &zones[index]->Need<ZoneItem>() : nullptr;
}

void ZoneCarousel::ZonesIndexChanged(int index) {
  // The old card is sent away before the new one is shown. Init passes the current index, so there
  // one card gets both calls and Show has to come last.
  if (ZoneItem* left = Item(currentZone)) left->Away();
  if (ZoneItem* chosen = Item(index)) chosen->Show();
  currentZone = index;
}

void ZoneCarousel::UpdateZoneTexts() {
  // ZonesIndexChanged stores any index, even one without a card, so the range is checked here.
  if (currentZone < 0 || currentZone >= std::ssize(zoneNames)) return;
  txtZoneName->SetText(engine::Format("{0}. {1}", currentZone + 1, engine::Translate(zoneNames[currentZone])));
  // Squeezed almost flat first, so the new title springs open from the middle of its width to full
  // size. Index 0 is written as 1.
  txtZoneName->transform.SetLocalScale({0.01f, 0.1f, 1});
  engine::ScaleTo(txtZoneName->transform, 1, 0.4f).Ease(EEase::OutBack);
  txtZoneStage->SetKey("txt_zone_stage");
}

void ZoneCarousel::ButtonPlay_Clicked() { object.world.LoadScene(Constant::SCENE_GAMEPLAY); }

// Its strip and its cards take their width from another rectangle.
class ZoneUI : public ZoneCarousel {
 public:
  void Fields(engine::FieldList& f) override {
    ZoneCarousel::Fields(f);
    f("referenceTransform", referenceTransform)("visibleTransform", visibleTransform)("OnFitted", OnFitted);
  }
  void OnStarted() override { Run(Fit()); }

 private:
  engine::Routine Fit() {
    // Waits a frame before measuring, to let the rectangles be laid out first.
    co_await engine::NextFrame();
    engine::Margins margins = visibleTransform->GetMargins();
    // Only the sides are taken over; top and bottom margins of the strip stay as they were.
    margins.left = referenceTransform->GetMargins().left;
    margins.right = referenceTransform->GetMargins().right;
    visibleTransform->SetMargins(margins);
    for (engine::Object* card : zoneContent->Children()) card->Need<engine::Rect>().SetSize(referenceTransform->Size());
    // Comes after the sizing, and OnFitted after both, so its listeners find the cards fitted and
    // the first one chosen.
    ZonesIndexChanged(0);
    OnFitted.Raise();
  }

  engine::Ref<engine::Rect> referenceTransform, visibleTransform;
  engine::Event<> OnFitted;
};

static const engine::Registered<ZoneItem> registeredItem;
static const engine::Registered<ZoneUI> registered;

}  // namespace ZD
