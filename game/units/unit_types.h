// What units are to each other. Stored in content by name.
#pragma once

namespace ZD {

enum class EEnemyType { None, Human, Ground, Air, Town, Boss, Animal, Building, Hitable, Trap, Unknown };

// Targets of a higher class are shot first.
enum class ETypePirotity { None, Enemy, Buildings, Obstacle };

// The group of the encyclopedia that tells of the unit.
enum class EInforTypeChoice { NONE = -1, ENEMY, OTHER, BOSS };

}  // namespace ZD
