// The two tabs of the profile popup. A choice shows at once, and is worn only when the server has taken it.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/object.h"

namespace engine {
class Image;
}

namespace ZD {

class NotifyDot;

// The cell of one avatar or frame.
class AvatartItem : public engine::Component {
 public:
  void Init(const std::string& newId, bool isAvatar);
  const std::string& Id() const { return id; }
  bool IsUnlock() const { return isUnlock; }
  void Select();  // it is no longer new
  void UnSelect() { objChoose->SetActive(false); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> AvatarImage, FrameImage;
  engine::Ref<engine::Object> objChoose, objUnlockObj;
  engine::Ref<NotifyDot> objNew;
  std::string id;
  bool isUnlock = false, isNew = false;
};

class PictureTab : public engine::Component {
 public:
  engine::Event<const std::string&> OnDescription;  // of the chosen one: its name, or what unlocks it

  void InitInfo(engine::Object& itemTemplate);
  void DefaulSelect();  // the one that is worn
  bool Save();          // false for one that is still locked

  void Fields(engine::FieldList& f) override;

 protected:
  explicit PictureTab(bool isAvatar) : isAvatar(isAvatar) {}

 private:
  void OnChange(AvatartItem& item);

  bool isAvatar;
  engine::Ref<engine::Image> img;  // the preview
  engine::Ref<engine::Object> parent;
  std::vector<engine::Ref<AvatartItem>> listItems;
  engine::Ref<AvatartItem> ItemSeleceted;
};

struct TabAvatar : PictureTab {
  TabAvatar() : PictureTab(true) {}
};
struct TabFrame : PictureTab {
  TabFrame() : PictureTab(false) {}
};

}  // namespace ZD
