// Units as designers describe them: an id and typed numbers.
#pragma once

#include <string>
#include <vector>

#include "engine/core/fields.h"

namespace ZD {

// Descriptions give these by name, such as "Hp", so renaming one breaks the content that uses it.
enum class AttributeType { Atk, Hp };

struct AttributeValue {
  AttributeType Type = AttributeType::Atk;
  float Value = 0;
  void Fields(engine::FieldList& f);
};

// What is asked of a character by level. The attribute list may name a type more than once; what
// that means is up to the derived class.
struct CharacterInfo {
  std::string Id;
  std::vector<AttributeValue> attribute;
  float rangeAtk = 8;

  virtual ~CharacterInfo() = default;
  virtual void Fields(engine::FieldList& f);
  virtual std::vector<std::string> GetListId() const { return {}; }
  virtual AttributeValue GetHp(int level) const = 0;
  virtual AttributeValue GetAtk(int level) const = 0;
};

// The same on every level.
struct EnemyInfo : CharacterInfo {
  bool canMove = false;
  float moveSpeed = 0;

  void Fields(engine::FieldList& f) override;
  AttributeValue GetHp(int) const override { return SumOf(AttributeType::Hp); }
  AttributeValue GetAtk(int) const override { return SumOf(AttributeType::Atk); }

 private:
  // Behind both GetHp and GetAtk, which pass over the level.
  AttributeValue SumOf(AttributeType type) const;
};

// Has a single number instead of a list, and no levels, so it is no CharacterInfo.
struct ObstacleInfo {
  std::string Id;
  AttributeValue attribute;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
