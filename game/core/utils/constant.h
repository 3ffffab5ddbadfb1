// Names that content and code share. Layers, tags and sorting layers stand in assets/layers.json.
#pragma once

#include <string_view>

namespace ZD::Constant {

using Name = std::string_view;

// Views of string literals, valid as long as the program runs. Layers are looked up by this text,
// so a changed value has to change in the assets as well.
inline constexpr Name LAYER_ENEMY = "ENEMY";
inline constexpr Name LAYER_PLAYER = "PLAYER";
// The words stand in another order than in the constant's name; the value is what counts.
inline constexpr Name LAYER_BULLET_ENEMY = "ENEMY_BULLET";
inline constexpr Name LAYER_PLAYER_BULLET = "PLAYER_BULLET";
inline constexpr Name LAYER_UI = "UI";
inline constexpr Name LAYER_OBSTACLE = "OBSTACLE";
// Mixed case, unlike the layers around it, and a different text from either bullet layer above.
inline constexpr Name BULLET_LAYER = "Bullet";
inline constexpr Name LAYER_HITABLE = "HITABLE";
inline constexpr Name LAYER_OBSTACLE_GROUND = "OBSTACLE_GROUND";
inline constexpr Name LAYER_BLOCK_BULLET_PLAYER = "BLOCK_BULLET_PLAYER";
inline constexpr Name LAYER_BLOCK_BULLET_ENEMY = "BLOCK_BULLET_ENEMY";
inline constexpr Name LAYER_BLOCK_VISION = "BLOCK_VISION";
inline constexpr Name LAYER_ENEMY_BULLET_SKY = "ENEMY_BULLET_SKY";
inline constexpr Name LAYER_ENEMY_PLAYER_BULLET = "ENEMY_PLAYER_BULLET";
inline constexpr Name LAYER_PLAYER_RANGE = "PLAYER_RANGE";
inline constexpr Name LAYER_AUTOHIDE_OBJECT = "AUTOHIDE_OBJECT";
inline constexpr Name LAYER_BLOCK_PLAYER = "BLOCK_PLAYER";
inline constexpr Name LAYER_BLOCK_ENEMY = "BLOCK_ENEMY";
inline constexpr Name LAYER_BLOCK_PLAYER_AND_ENEMY = "BLOCK_PLAYER_AND_ENEMY";
inline constexpr Name LAYER_BLOCK_PLAYER_AND_ENEMY_HITABLE = "BLOCK_PLAYER_AND_ENEMY_HITABLE";

// Sorting layers are a separate set of names from the layers above: "Obstacle" here and "OBSTACLE"
// there are different texts.
inline constexpr Name SORTING_LAYER_OBJECTS = "Objects";
inline constexpr Name SORTING_LAYER_TOP_OBSTACLE = "TopObstacle";
inline constexpr Name SORTING_LAYER_OBSTACLE = "Obstacle";

// Same text as SORTING_LAYER_OBSTACLE, but used as a tag; keep the two constants apart so that one
// can change without the other.
inline constexpr Name TAG_OBSTACLE = "Obstacle";
inline constexpr Name TAG_OBSTACLE_COVER = "ObstacleCover";
inline constexpr Name TAG_ENEMY_BULLET = "EnemyBullet";
// The value lacks the "Obstacle" of the constant's name, as do "Ground" and "DoorNextWave" below.
inline constexpr Name TAG_OBSTACLE_WATER = "Water";
inline constexpr Name TAG_PLAYER = "Player";
inline constexpr Name TAG_OBSTACLE_GROUND = "Ground";
inline constexpr Name TAG_DAMAGE_OBSTACLE = "DamageObstacle";
inline constexpr Name TAG_OBSTACLE_DOOR_NEXT_WAVE = "DoorNextWave";
inline constexpr Name TAG_ENEMY_FLYING = "EnemyFlying";
inline constexpr Name TAG_ANIMAL = "Animal";

// Scene names differ from their constants too: home is "MainUI", gameplay "Game".
inline constexpr Name SCENE_HOME = "MainUI";
inline constexpr Name SCENE_GAMEPLAY = "Game";
inline constexpr Name SCENE_LOADING = "LoadingScene";
inline constexpr Name SCENE_TUTORIAL = "Tutorial";

inline constexpr Name WEAPON_DEFAULT = "weapon_1";
inline constexpr Name ANIMATION_ATTACK = "attack";
inline constexpr Name ANIMATION_DEAD = "dead";
inline constexpr Name ANIMATION_IDLE = "idle";
inline constexpr Name ANIMATION_MOVE = "move";
// Capitalised, unlike the four animation names before it, which matters wherever names are
// compared exactly.
inline constexpr Name ANIMATION_SHOW = "Open";
inline constexpr Name ANIMAITON_CLOSE = "Close";

}  // namespace ZD::Constant
