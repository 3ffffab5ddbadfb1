// Reminders to come back, which the device shows 3, 7 and 30 days after the player has left.
#pragma once

namespace ZD::NotificationManager {

void Init();  // opens their channel; what an earlier run left is taken back
void SendNoti();
void CancelAllNoti();

}  // namespace ZD::NotificationManager
