/*
 * Switches a notify dot on while there is a new avatar, a new frame or either, as its type field
 * selects. It checks once at the start and again on each EVENT_NOTI_AVATAR_FRAME, keeping no
 * result of its own.
 */
#include "engine/core/object.h"
#include "game/garage/profile/avatar_quest_controller.h"
#include "game/garage/profile/frame_info.h"
#include "game/garage/profile/messages.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

// Beside the NotifyDot of a Kit/Dot: an avatar or a frame hasn't been looked at.
class IconNotifyAvatarFrame : public engine::Component {
 public:
  enum class ENotify { Both, Avatar, Frame };

  void Fields(engine::FieldList& f) override { f("type", type); }
  void OnCreated() override {
    Messages::EVENT_NOTI_AVATAR_FRAME.Listen(this, &IconNotifyAvatarFrame::CheckNotiAvatarAndFrame);
  }
  void OnStarted() override { CheckNotiAvatarAndFrame(); }

 private:
  void CheckNotiAvatarAndFrame() {
    // Each half is skipped only for the opposite type, so Both asks for avatars and then frames.
    object.Need<NotifyDot>().Set((type != ENotify::Frame && AvatarQuestController::Current().HasNewAvatar()) ||
                                 (type != ENotify::Avatar && FrameInfo::Current().HasNewFrame()));
  }

  ENotify type = ENotify::Both;
};

static const engine::Registered<IconNotifyAvatarFrame> registered;

}  // namespace ZD
