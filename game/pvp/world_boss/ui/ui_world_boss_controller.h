// The ways into the world boss's screens at home, each with the questions that come before it.
#pragma once

namespace ZD::UIWorldBossController {

bool IsUnlocked();
void OpenUIPlayWorldBoss();  // or tells why no battle can be had
void OpenUIRankingWorldBoss();
void AddTicket();

}  // namespace ZD::UIWorldBossController
