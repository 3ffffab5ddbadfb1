// Reads the description of one object of a template into it, and says where its mistakes are.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/field_types.h"

namespace engine {

class Object;
class TemplateFiles;

// A reference waits until the object that it leads to exists.
struct TemplateReference {
  Object* from;  // none in a table
  std::string text, wanted;
  FieldReader::Bind bind;
  std::unique_ptr<FieldReader> reader;  // as it was at that place
  std::shared_ptr<void> owner;          // of the value, in a table
};

class TemplateReader final : public FieldReader {
 public:
  // `keys` lead to the object's description in its file. References are added to `found`.
  TemplateReader(TemplateFiles& files, const std::string& file, std::vector<std::string> keys, Object& object,
                 std::vector<TemplateReference>& found);

  void ReadObject(const Data& form);
  void Complain(const std::string& what) override;
  void MissRequired() override;
  void Refer(const std::string& text, std::string_view wanted, Bind bind) override;

 private:
  void ComplainIn(const std::string& file, const std::string& what);
  void ReadComponent(const std::string& name, const Data& fields);

  TemplateFiles& files;
  std::vector<std::string> keys;
  Object& object;
  std::vector<TemplateReference>& found;
};

// The object that "../Door" leads to from another; none when there is none.
Object* FollowPath(Object& from, std::string_view path);
// "LevelDoor", or "Gun#2" for the second one.
Component* FindByName(const Object& object, std::string_view name);

}  // namespace engine
