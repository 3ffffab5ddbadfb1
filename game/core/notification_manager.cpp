/*
 * Replaces all reminders by a fresh set whenever they are sent. Init has to come first, since it
 * adds the channel that each reminder names.
 */
#include "game/core/notification_manager.h"

#include "engine/device/notifications.h"
#include "engine/device/service.h"
#include "engine/language/language.h"
#include "engine/time/date.h"

namespace ZD::NotificationManager {

static constexpr const char* CHANNEL = "channel_offline_day_3";

void Init() {
  CancelAllNoti();
  engine::Service<engine::Notifications>().AddChannel({CHANNEL, "Offline notification", "Notification for you", 4});
}

void CancelAllNoti() { engine::Service<engine::Notifications>().CancelAll(); }

// Texts are translated now, not when they ring, so they keep the language of this moment.
// Cancelling first means a second call moves the reminders instead of doubling them: the first
// then rings 3 * 86400 = 259200 seconds after the latest call.
void SendNoti() {
  struct Reminder {
    int days;
    const char *title, *text;
  };
  static constexpr Reminder REMINDERS[] = {
      {3, "tit_noti_offline_3_days", "txt_noti_offline_content_3_days"},
      {7, "tit_noti_offline_7_days", "txt_noti_offline_content_7_days"},
      {30, "tit_noti_offline_1_month", "txt_noti_offline_content_1_month"},
  };
  CancelAllNoti();
  // By the device's own clock, which will ring.
  const int64_t now = engine::DeviceUtcNow().UnixSeconds();
  for (const auto& [days, title, text] : REMINDERS)
    engine::Service<engine::Notifications>().Schedule(
        {CHANNEL, engine::Translate(title), engine::Translate(text), "icon_0", now + days * 86400});
}

}  // namespace ZD::NotificationManager
