/*
 * Finds the forms of templates and merges each with what it extends into one whole form. Document
 * looks a form up by its file name, and Define adds one from a text. Merge lays a form over its
 * base, by way of MergeBase, and comes back to itself through MergeParts for the children, so
 * bases named further down are resolved too. The chain of files handed along stops circles.
 * Mistakes go to Complain, and merging goes on without the part that failed.
 */
#include "engine/core/template_files.h"

#include <algorithm>

#include "engine/core/asset.h"
#include "engine/core/asset_files.h"
#include "engine/core/log.h"
#include "engine/core/nearest.h"

namespace engine {

namespace {

const std::string FOLDER = "templates/";

// Kept inside a function so that the list exists when the first format registers, even if that
// happens while statics are still being built.
std::vector<const TemplateFormat*>& Formats() {
  static std::vector<const TemplateFormat*> formats;
  return formats;
}

// Of the file that holds the template; none when there is no such file.
const char* EndingOf(const std::string& file) {
  for (const TemplateFormat* format : Formats())
    if (HasAsset(file + format->ending)) return format->ending;
  return ".json";
}

std::string_view BaseOf(const Data& form) {
  // When a form has both words, "use" wins.
  const Data* base = form.Find("use");
  if (!base) base = form.Find("extends");
  return base ? std::string_view(base->AsText()) : std::string_view();
}

// A member to write to, new at the end if there is none: whole templates are merged without copies.
Data& Member(Data& record, const std::string& name) {
  if (!record.IsObject() || !record.Find(name)) record.Set(name, nullptr);
  return const_cast<Data&>(*record.Find(name));
}

// Members of records merge, all else is replaced.
void MergeFields(Data& into, const Data& over) {
  // {"a":{"x":3}} over {"a":{"x":1,"y":2}} gives {"a":{"x":3,"y":2}}. A list or a number replaces
  // the old value whole.
  if (!into.IsObject() || !over.IsObject()) {
    into = over;
    return;
  }
  for (const auto& [name, value] : over.AsObject()) MergeFields(Member(into, name), value);
}

// The member keeps its place and its value.
bool Rename(Data& record, const std::string& from, const std::string& to) {
  Data::Members members = record.AsObject();
  const auto found = std::ranges::find(members, from, &Data::Members::value_type::first);
  if (found == members.end()) return false;
  found->first = to;
  record = std::move(members);
  return true;
}

}  // namespace

// The list keeps the address, so a format has to stay in place for as long as templates are read.
// Formats are tried in the order of their registration.
TemplateFormat::TemplateFormat(const char* ending, Make make) : ending(ending), make(make) {
  Formats().push_back(this);
}

void TemplateFiles::Define(std::string file, std::string_view text) {
  for (const TemplateFormat* format : Formats())
    if (file.ends_with(format->ending)) {
      file.erase(file.rfind('.'));
      // The empty form goes in before the format runs, since `make` gets this object and may ask
      // for the same file. It also takes the place of an earlier definition with that name.
      Data& form = defined[file] = Data::Members();
      form = format->make(text, *this, file);
      return;
    }
  Data& form = defined[file] = Data::Members();
  if (std::string error; !ParseJson(text, form, &error)) Complain(file, error);
}

const Data* TemplateFiles::Document(const std::string& file) {
  // Defined forms hide assets of the same name. A file that was read once is not read again, but
  // one that wasn't found is looked for anew each time.
  if (auto found = defined.find(file); found != defined.end()) return &found->second;
  if (auto found = documents.find(file); found != documents.end()) return &found->second;
  std::string text, error;
  if (ReadAsset(file + ".json", text)) {
    Data& form = documents[file] = Data::Members();
    if (!ParseJson(text, form, &error)) Complain(file, error);
    return &form;
  }
  for (const TemplateFormat* format : Formats())
    if (ReadAsset(file + format->ending, text)) {
      Data& form = documents[file] = Data::Members();  // what a template that asks for itself finds
      return &(form = format->make(text, *this, file));
    }
  return nullptr;
}

bool TemplateFiles::IsAbstract(const std::string& file) {
  const Data* document = Document(file);
  return document && (*document)["abstract"].AsBool();
}

// Tells which file a member comes from by following the keys and remembering the last base passed
// on the way. Take the keys children, Gun, components, Aim, where the file's Gun says only "use":
// "gun". The walk ends at components with that base and `below` at 2, so the search goes on in
// templates/gun with components, Aim. If the path exists here, or no base was passed, the answer
// is this file.
std::string TemplateFiles::Origin(const std::string& file, std::span<const std::string> keys) {
  const Data* node = Document(file);
  std::string_view base;
  size_t below = 0;
  for (size_t i = 0; node && i < keys.size(); ++i) {
    if (std::string_view nearer = BaseOf(*node); !nearer.empty()) {
      base = nearer;
      below = i;
    }
    node = node->Find(keys[i]);
  }
  return node || base.empty() ? file : Origin(FOLDER + std::string(base), keys.subspan(below));
}

// Puts one form over what it extends. `chain` holds the files that are being followed.
void TemplateFiles::Merge(Data& into, const Data& form, const std::string& file, std::vector<std::string>& chain) {
  if (!form.IsObject()) return Complain(file, "expected an object that describes a template");
  if (!into.IsObject()) into = Data::Members();
  if (const std::string_view base = BaseOf(form); !base.empty()) {
    // A form that names a base starts from that base alone. A child with its own base thus drops
    // what it would have inherited from the child of the same name.
    into = Data::Members();
    MergeBase(into, std::string(base), file, chain);
  }
  for (const auto& [name, value] : form.AsObject()) {
    // These words steer the merging and don't reach the result, so a template that extends an
    // abstract one isn't abstract itself.
    if (name == "extends" || name == "use" || name == "abstract") continue;
    if (name == "children" || name == "components")
      MergeParts(into, name, value, file, chain);
    else
      into.Set(name, value);
  }
}

void TemplateFiles::MergeBase(Data& into, const std::string& base, const std::string& file,
                              std::vector<std::string>& chain) {
  const std::string baseFile = FOLDER + base;
  // The chain holds only the files being followed at this moment, as each is taken off again after
  // its merge. Two children may therefore use the same template, while one that leads back to
  // itself is refused.
  if (std::ranges::find(chain, baseFile) != chain.end())
    return Complain(file, "extends itself by way of '" + base + "'");
  const Data* document = Document(baseFile);
  if (!document) return Complain(file, Missing(base));
  chain.push_back(baseFile);
  Merge(into, *document, baseFile, chain);
  chain.pop_back();
}

// `kind` says whether they are children or components.
void TemplateFiles::MergeParts(Data& into, const std::string& kind, const Data& parts, const std::string& file,
                               std::vector<std::string>& chain) {
  Data& all = Member(into, kind);
  if (!all.IsObject()) all = Data::Members();
  if (!parts.IsObject()) Complain(file, "expected an object of " + kind);
  for (const auto& [name, part] : parts.AsObject()) {
    // A null takes an inherited part away: "children": {"Gun": null} leaves the Gun out.
    if (part.IsNull()) {
      if (!all.Remove(name)) Complain(file, "there is no '" + name + "' to take away from the " + kind);
    } else if (kind == "children") {
      Merge(Member(all, name), part, file, chain);
    } else {
      MergeComponent(all, name, part, file);
    }
  }
}

void TemplateFiles::MergeComponent(Data& all, const std::string& name, const Data& fields, const std::string& file) {
  const std::string& replaced = fields["replaces"].AsText();
  // The renamed component keeps its place and its fields, and the new fields go over them. If Aim
  // has x 1 and y 2, then Lead with "replaces": "Aim" and x 5 ends up with x 5 and y 2.
  if (!replaced.empty() && !Rename(all, replaced, name))
    Complain(file, "there is no '" + replaced + "' for '" + name + "' to replace");
  Data& merged = Member(all, name);
  MergeFields(merged, fields);
  // MergeFields has copied this word along with the fields, though it is no field of the
  // component.
  if (!replaced.empty()) merged.Remove("replaces");
}

// Needs a file that Document can find.
Data TemplateFiles::Merged(const std::string& file) { return Merged(*Document(file), file); }

Data TemplateFiles::Merged(const Data& form, const std::string& file) {
  Data whole = Data::Members();
  // The chain starts with the file itself, so a template that extends itself directly is caught at
  // the first step.
  std::vector<std::string> chain{file};
  Merge(whole, form, file, chain);
  return whole;
}

// Of the object, or of the nearest above it that has one.
std::string TemplateFiles::PlaceOf(const std::string& file, std::string object) {
  const auto known = places.find(file);
  if (known == places.end()) return "";
  // For Tank/Turret/Gun this tries the whole path, then Tank/Turret, then Tank, and gives an empty
  // text if none of them has a place.
  for (;; object.erase(object.rfind('/'))) {
    if (const auto found = known->second.find(object); found != known->second.end()) return found->second + ": ";
    if (object.find('/') == std::string::npos) return "";
  }
}

void TemplateFiles::Complain(const std::string& file, const std::string& what) {
  std::string text = (defined.contains(file) ? file : "assets/" + file + EndingOf(file)) + ": " + what;
  // The same form may be merged many times, so each message is logged only the first time.
  if (said.insert(text).second) LogError(text);
}

std::vector<std::string> TemplateFiles::Names(const std::string& folder) const {
  std::vector<std::string> names;
  for (const auto& [file, form] : defined)
    if (file.starts_with(folder)) names.push_back(file.substr(folder.size()));
  for (const std::string& file : AssetsBelow(folder)) {
    const auto isItsFormat = [&](const TemplateFormat* format) { return file.ends_with(format->ending); };
    if (file.ends_with(".json") || std::ranges::any_of(Formats(), isItsFormat))
      names.push_back(file.substr(0, file.rfind('.')));
  }
  std::sort(names.begin(), names.end());
  return names;
}

std::string TemplateFiles::Missing(const std::string& path) const {
  std::vector<std::string> names = Names(FOLDER);
  return "there is no template '" + path + "'" + DidYouMean(path, {names.begin(), names.end()});
}

}  // namespace engine
