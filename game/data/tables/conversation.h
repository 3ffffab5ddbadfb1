// Short talks between people, shown by the tutorial: Asset<DataContext>("Conversation/tutorial/tutorial_move").
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
}

namespace ZD {

struct DataCharacter {
  std::string key;   // by which lines name the speaker
  std::string name;  // key of the text that is shown
  engine::Asset<engine::Picture> avatar;
  void Fields(engine::FieldList& f);
};

struct BaseSentences {
  std::string character;   // the speaker's key
  bool isLeftSide = true;  // of the screen
  std::string sentences;   // key of the text
  void Fields(engine::FieldList& f);
};

struct DataContext {
  std::vector<DataCharacter> characters;
  std::vector<BaseSentences> sentences;

  static std::shared_ptr<DataContext> Load(const std::string& path) { return engine::LoadTable<DataContext>(path); }
  void Fields(engine::FieldList& f);
  const DataCharacter* GetDataCharacter(const std::string& key) const;  // none for an unknown one
  bool BeforeIsMe(int line) const;                                      // the line before has the same speaker
  void ShowThisContext() const;  // in the UIConversation, beside which it is defined
};

}  // namespace ZD
