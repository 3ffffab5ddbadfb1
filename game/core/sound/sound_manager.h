// Music and sounds as loud as the player wants them. What sounds as long as an object lives is an engine::SoundSource
// on it; it follows the volume by itself.
#pragma once

#include "engine/audio/sound.h"

namespace ZD {

using Clip = engine::Asset<engine::Sound>;

namespace SoundManager {

void Init();  // with the volumes of the last run, and the music of home

// 0 to 1; 0 pauses the music.
float ValueFXSound();
void SettingFxSound(float volume);
float ValueBGMusic();
void SettingMusic(float volume);

// Fades in while the last one fades out.
void PlayMusic(const Clip& clip, bool loop = true);
void PlayMusicHome();                     // goes on where it plays already
void PlayMusicBossNew(bool loop = true);  // of the fairground's bosses

void PlaySoundFx(const Clip& clip);
inline void PlaySoundFx(const char* path) { PlaySoundFx(Clip(path)); }
// Of each of these, three at most are heard at once.
void PlaySoundEatCoin(const Clip& clip);
void PlaySondPrisonerThanks(const Clip& clip);
void PlaySoundHitBoss();  // six a second at most, whatever fires at him

}  // namespace SoundManager

// The sounds of the interface.
namespace SoundData {

inline constexpr const char* sound_Button = "sounds/ui/button";
inline constexpr const char* sound_Upgrade = "sounds/ui/upgrade";
inline constexpr const char* sound_BreakLevel = "sounds/ui/break_level";
inline constexpr const char* sound_Swipe = "sounds/ui/swipe";
inline constexpr const char* sound_Dismantle = "sounds/ui/dismantle";
inline constexpr const char* sound_Fuse = "sounds/ui/fuse";
inline constexpr const char* sound_Equip = "sounds/ui/equip";
inline constexpr const char* sound_Unequip = "sounds/ui/unequip";
inline constexpr const char* sound_MergeAll = "sounds/ui/merge_all";
inline constexpr const char* sound_OpenChest = "sounds/ui/open_chest";
inline constexpr const char* sound_ClaimReward = "sounds/ui/claim_reward";
inline constexpr const char* sound_RandomTalent = "sounds/ui/talent_roll";
inline constexpr const char* sound_GetCoin = "sounds/ui/get_coin";
inline constexpr const char* sound_GetCash = "sounds/ui/get_cash";

}  // namespace SoundData

}  // namespace ZD
