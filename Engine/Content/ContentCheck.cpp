#include "Engine/Content/ContentCheck.h"

#include <algorithm>
#include <exception>
#include <iterator>
#include <utility>

#include "Engine/Content/Asset.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Nearest.h"
#include "Engine/Data/Type.h"
#include "Engine/Storage/Files.h"

namespace {

ContentCheck* running = nullptr;

template <class Entry>
std::multimap<std::string, Entry, std::less<>>& Registered() {
  static std::multimap<std::string, Entry, std::less<>> all;  // made by the first one
  return all;
}

template <class Entry>
auto RegisteredAs(std::string_view name) {
  auto [first, last] = Registered<Entry>().equal_range(name);
  return std::ranges::subrange(first, last);
}

/// Pictures, sounds and rigs that the build makes, or will make when the game needs them.
constexpr const char *ArtFile = "build/content/Names/art.json", *ArtSource = "art to come";

void AddComingArt() {
  const Value art = ParseJson(::Files::Read(::Files::Packaged(ArtFile)).value_or("{}"));
  std::map<std::string, std::string> files;
  files["Atlases/art.json"] = WriteJson(ValueMap{{"sprites", art["pictures"]}});
  for (const auto& [name, rig] : art["rigs"].Entries())
    files["Rigs/" + name + ".json"] = WriteJson(rig);
  for (const Value& name : art["sounds"].Items()) files["Sounds/" + name.ToText() + ".ogg"] = "";
  ContentFiles::Add(ArtSource, std::move(files));
}

constexpr std::string_view Made = "build/", Missing = "there is no ", Needed = "it needs ";

/// Joins the complaints about a thing that is missing in several places into the first of them.
std::vector<ContentCheck::Complaint> JoinMissing(const std::set<ContentCheck::Complaint>& all) {
  std::vector<ContentCheck::Complaint> joined;
  std::map<std::string, std::size_t> told;  // by cause, its place in the list
  for (const ContentCheck::Complaint& each : all) {
    auto [known, isNew] = told.try_emplace(each.cause, joined.size());
    if (isNew || !each.cause.starts_with(Missing)) {
      joined.push_back(each);
      continue;
    }
    std::string& cause = joined[known->second].cause;
    const char* link = cause != each.cause    ? ", "
                       : cause.ends_with('?') ? " Also in "
                                              : ". Also in ";
    cause += Format("{0}{1}:{2}", link, each.file, each.line);
  }
  return joined;
}

/// Finds the last word of a message that stands in quotes in the file, and returns its line. For
/// readers that know only a value's text.
int FindLine(std::string_view file, std::string_view message) {
  for (std::size_t end = message.size(); end != message.npos && end > 0;) {
    std::size_t before = message.find_last_of(" /.\"", end - 1);
    std::size_t start = before == message.npos ? 0 : before + 1;
    std::string word = '"' + std::string(message.substr(start, end - start)) + '"';
    if (std::size_t at = file.find(word); word.size() > 2 && at != file.npos)
      return 1 + static_cast<int>(std::ranges::count(file.substr(0, at), '\n'));
    end = before;
  }
  return 0;
}

void VisitAt(std::string_view path, const Value& value,
             const std::function<void(const Value&)>& visit) {
  if (path.empty()) return visit(value);
  for (const Value& item : value.Items()) VisitAt(path, item, visit);
  if (value.IsList()) return;
  const std::size_t end = std::min(path.find('/'), path.size());
  const std::string_view rest = path.substr(std::min(end + 1, path.size()));
  if (path.substr(0, end) != "*") return VisitAt(rest, value[path.substr(0, end)], visit);
  for (const auto& [name, member] : value.Entries()) VisitAt(rest, member, visit);
}

/// In a list, each item needs the member. A missing holder needs nothing.
void Need(std::string_view member, const Value& holder) {
  for (const Value& item : holder.Items()) Need(member, item);
  if (holder.IsList() || holder.IsNone()) return;
  const Value& needed = holder[member];
  const bool isEmpty = needed.IsNone() || needed == 0 || needed == "" || needed == Value::List() ||
                       needed == ValueMap();
  if (isEmpty)
    ContentCheck::Running()->Complain(needed.IsNone() ? holder : needed,
                                      Format("{0}{1}", Needed, member));
}

}  // namespace

ContentRule::ContentRule(std::string_view name, Check check) {
  Registered<Check>().emplace(name, check);
}

ContentNames::ContentNames(std::string_view kind, List list) {
  Registered<List>().emplace(kind, list);
}

ContentUse::ContentUse(std::string_view kind, Read read) { Registered<Read>().emplace(kind, read); }

ContentReferences::ContentReferences(std::string_view kind, std::vector<Reference> references) {
  ContentUse(kind, [references = std::move(references)](const Value& value) {
    for (const auto& [path, named] : references) {
      VisitAt(path, value, [&](const Value& name) {
        if (name != 0) ContentCheck::Running()->Expect(named, name);
      });
    }
  });
}

ContentNeeds::ContentNeeds(std::string_view kind, std::vector<std::string_view> members) {
  ContentUse(kind, [members = std::move(members)](const Value& value) {
    for (std::string_view path : members) {
      const std::size_t name = path.rfind('/') + 1;
      VisitAt(path.substr(0, name > 0 ? name - 1 : 0), value,
              [&](const Value& holder) { Need(path.substr(name), holder); });
    }
  });
}

std::string ContentCheck::Complaint::ToText() const {
  if (file.empty()) return cause;
  return line ? Format("{0}:{1}: {2}", file, line, cause) : Format("{0}: {1}", file, cause);
}

// One check.

ContentCheck::ContentCheck() {
  running = this;
  _listening = Log::Listen([this](const Log::Entry& entry) {
    if (entry.kind == Log::Kind::Message) return;
    std::size_t end = std::min(entry.text.find(": "), entry.text.find(", "));
    bool namesFile = end != entry.text.npos && entry.text.starts_with("Content/");
    Complain({}, entry.text.substr(namesFile ? end + 2 : 0),
             namesFile ? entry.text.substr(0, end) : "");
  });
  AddComingArt();
  Assets::ReadAnew();
}

ContentCheck::~ContentCheck() {
  ContentFiles::Remove(ArtSource);
  Log::StopListening(_listening);
  running = nullptr;
  Assets::ReadAnew();
}

ContentCheck* ContentCheck::Running() { return running; }

std::vector<ContentCheck::Complaint> ContentCheck::Run(std::string_view only) {
  ContentCheck check;
  if (only.empty()) check.ReadAllFiles();
  for (const auto& [name, rule] : Registered<ContentRule::Check>()) {
    if (only.empty() || name == only) check.Apart([&] { rule(check); });
  }
  return check.Verdict();
}

void ContentCheck::NoteExtension(const Value& base, const Value& addition) {
  if (PlaceOf(base) && PlaceOf(addition)) _extensions[*PlaceOf(base)].insert(*PlaceOf(addition));
}

/// Blames a base for what all its extensions lack.
void ContentCheck::BlameBases() {
  std::map<std::string, std::map<Place, std::vector<Complaint*>>> lacking;  // by cause
  for (Doubtful& each : _doubtful) {
    if (const Place* place = PlaceOf(each.culprit);
        place && each.complaint.cause.starts_with(Needed))
      lacking[each.complaint.cause][*place].push_back(&each.complaint);
  }
  std::vector<std::pair<Place, std::set<Place>>> bases(_extensions.begin(), _extensions.end());
  std::ranges::stable_sort(bases, std::greater(),
                           [](const auto& base) { return base.second.size(); });
  for (auto& [cause, places] : lacking) {
    for (const auto& [base, extensions] : bases) {
      auto lacksIt = [&](const Place& extension) { return places.contains(extension); };
      if (extensions.size() < 2 || !std::ranges::all_of(extensions, lacksIt)) continue;
      for (const Place& extension : extensions) {
        for (Complaint* complaint : places[extension]) *complaint = At(base, cause);
        places.erase(extension);
      }
    }
  }
}

std::vector<ContentCheck::Complaint> ContentCheck::Verdict() {
  BlameBases();
  for (const auto& [place, complaint] : _unread) {
    if (!_read.contains(place) && _misread.insert(place).second) _complaints.insert(complaint);
  }
  for (const Doubtful& each : _doubtful) {
    if (!HasMisread(each.culprit)) _complaints.insert(each.complaint);
  }
  _complaints.merge(_unreadable);
  // Nobody can correct files that the build has made, and most of their mistakes are also reported
  // for the files they were made from.
  auto isMade = [](const Complaint& each) { return each.file.starts_with(Made); };
  if (!std::ranges::all_of(_complaints, isMade)) std::erase_if(_complaints, isMade);
  return JoinMissing(_complaints);
}

bool ContentCheck::Apart(const std::function<void()>& read) {
  auto before = std::exchange(_complaints, {});
  auto doubtfulBefore = std::exchange(_doubtful, {});
  bool hadMetUnreadable = std::exchange(_hasMetUnreadable, false);
  const Value* subject = std::exchange(_subject, nullptr);
  try {
    read();
  } catch (const std::exception& error) {
    Complain({}, error.what());
  }
  _subject = subject;
  bool isWhole = !std::exchange(_hasMetUnreadable, hadMetUnreadable);
  if (!isWhole) {
    _complaints.clear();
    _doubtful.clear();
    Assets::ReadAnew();  // what was built on the unreadable file would be blamed for its gaps
  }
  _complaints.merge(before);
  std::ranges::move(doubtfulBefore, std::back_inserter(_doubtful));
  return isWhole;
}

void ContentCheck::About(const Value& value, const std::function<void()>& read) {
  const Value* outer = std::exchange(_subject, PlaceOf(value) ? &value : _subject);
  try {
    read();
  } catch (const std::exception& error) {
    Complain(value, error.what());
  }
  _subject = outer;
}

// Files.

std::map<std::string, Value> ContentCheck::Files(std::string_view folder) {
  std::map<std::string, Value> files;
  for (const std::string& key : ContentFiles::Keys(folder)) {
    auto file = ContentFiles::Read(folder, key);
    if (file && file->place.ends_with(".json")) files[key] = file->ParseJson();
  }
  return files;
}

void ContentCheck::ReadAllFiles() {
  for (const std::string& file : ContentFiles::Doubles())
    _complaints.insert({"Content/" + file, 0, "another file of this kind has the same name"});
  for (const std::string& folder : ContentFiles::Folders()) {
    for (const std::string& key : ContentFiles::Keys(folder)) {
      auto file = ContentFiles::Read(folder, key);
      bool isWritten = file && !file->place.starts_with(Made);
      if (isWritten && file->place.ends_with(".json")) Parse(*file);
    }
  }
}

Value ContentCheck::Parse(const ContentFile& file) {
  static std::set<std::string> files;  // places point to them
  _file = &*files.insert(file.place).first;
  JsonError error;
  Value value = ParseJson(file.bytes, &error, this);
  if (error) {
    _unreadable.insert({file.place, error.line, error.text.substr(error.text.find(": ") + 2)});
    _hasMetUnreadable = true;
  }
  return value;
}

std::vector<ContentCheck::Place>& ContentCheck::Places() {
  static std::vector<Place> places;
  return places;
}

const ContentCheck::Place* ContentCheck::PlaceOf(const Value& value) {
  return value.Origin() ? &Places()[value.Origin() - 1] : nullptr;
}

std::uint32_t ContentCheck::OnValue(int line, std::size_t offset) {
  Places().push_back({_file, line, offset});
  return static_cast<std::uint32_t>(Places().size());
}

void ContentCheck::OnRepeatedKey(const std::string& key, std::uint32_t origin) {
  Complain(Value().WrittenAt(origin), key + " stands here again, and only one of them counts");
}

// Complaints.

void ContentCheck::Complain(const Value& culprit, std::string_view cause) {
  Complain(culprit, cause, "");
}

void ContentCheck::Complain(const Value& culprit, std::string_view cause,
                            const std::string& place) {
  const Value& known = PlaceOf(culprit) || !_subject ? culprit : *_subject;
  Complaint complaint{.cause = std::string(cause)};
  if (const Place* written = PlaceOf(known); written && (place.empty() || PlaceOf(culprit))) {
    complaint = At(*written, cause);
  } else if (!place.empty()) {
    complaint.file = place.substr(0, place.find(", "));
    auto text = ::Files::Read(::Files::Packaged(complaint.file));
    if (text) complaint.line = FindLine(*text, cause);
  }
  _doubtful.push_back({std::move(complaint), known});
}

ContentCheck::Complaint ContentCheck::At(const Place& place, std::string_view cause) {
  Complaint complaint{*place.file, place.line, std::string(cause)};
  const std::string written = _madeLines.Find(*place.file, place.offset);
  if (const std::size_t colon = written.find(':'); colon != written.npos) {
    complaint.file = written.substr(0, colon);
    ParseNumber(written.substr(colon + 1), complaint.line);
  }
  return complaint;
}

void ContentCheck::Misread(const Value& culprit, std::string_view cause) {
  const Place& place = *PlaceOf(culprit);
  _misread.insert(place);
  _complaints.insert(At(place, cause));
}

bool ContentCheck::HasMisread(const Value& value) const {
  if (const Place* place = PlaceOf(value); place && _misread.contains(*place)) return true;
  return std::ranges::any_of(value.Items(), [&](const Value& item) { return HasMisread(item); }) ||
         std::ranges::any_of(value.Entries(),
                             [&](const auto& entry) { return HasMisread(entry.second); });
}

bool ContentCheck::OnRefused(const Value& value, std::string_view problem) {
  if (PlaceOf(value)) Misread(value, problem);
  return PlaceOf(value);
}

// Members.

bool ContentCheck::Read(std::string_view kind, const Value& value) {
  auto readers = RegisteredAs<ContentUse::Read>(kind);
  for (const auto& [name, read] : readers) About(value, [&] { read(value); });
  return !readers.empty();
}

std::string ContentCheck::Write(const Value& value) {
  if (!value.IsMap() && !value.IsList()) return value.ToText();
  std::string text = WriteJson(value);
  _written[text] = value;
  return text;
}

const Value* ContentCheck::Recall(std::string_view text) const {
  auto known = _written.find(text);
  return known == _written.end() ? nullptr : &known->second;
}

bool ContentCheck::IsMade(const Value& value) {
  const Place* place = PlaceOf(value);
  return place && place->file->starts_with(Made);
}

void ContentCheck::OnMember(const Value& member) {
  if (const Place* place = PlaceOf(member)) _read.insert(*place);
}

void ContentCheck::ExpectRead(const Value& map) { OnRecord(FieldTable(), map); }

void ContentCheck::OnRecord(const FieldTable& fields, const Value& from) {
  for (const auto& [name, value] : from.Entries()) {
    const Place* place = PlaceOf(value);
    if (!place) continue;
    if (const Field* field = fields.Find(name)) {
      _read.insert(*place);
      // Other code may read the same file by exact names.
      const bool isExact =
          name == field->name || name == field->shortName || name == field->oldName;
      if (!isExact && place->file->starts_with("Content/Data/"))
        Misread(value, Format("{0} is written {1}", name, field->name));
      OnField(*field, value);
    } else {
      std::vector<std::string_view> known;
      for (const Field& each : fields.All()) known.push_back(each.name);
      _unread.try_emplace(*place, At(*place, "nobody reads " + name + Nearest::Hint(name, known)));
    }
  }
}

void ContentCheck::NoteRead(const Value& map) {
  for (const auto& [name, member] : map.Entries()) OnMember(member);
}

// Names.

/// The number 0 names nothing.
void ContentCheck::OnField(const Field& field, const Value& value) {
  if (!field.names.empty() && !IsMade(value) && value != 0) Expect(field.names, value);
}

void ContentCheck::Expect(std::string_view kind, const Value& names) {
  for (const Value& name : names.Items()) Expect(kind, name);
  for (const auto& [name, member] : names.Entries())
    Expect(kind, member.IsText() ? member : Value(name).WrittenAt(member.Origin()));
  const std::string name = names.ToText();
  if (name.empty() || Knows(kind, name)) return;
  const std::string cause = Format("{0}{1} {2}{3}", Missing, kind, name, Hint(kind, name));
  if (PlaceOf(names))
    Misread(names, cause);
  else
    Complain(names, cause);
}

bool ContentCheck::Knows(std::string_view kind, const std::string& name) {
  const Names& names = NamesOf(kind);
  return !names.areWhole || names.all.contains(name);
}

std::string ContentCheck::Hint(std::string_view kind, std::string_view name) {
  if (double number = 0; ParseNumber(name, number)) return "";
  const std::set<std::string>& all = NamesOf(kind).all;
  return Nearest::Hint(name, std::vector<std::string_view>(all.begin(), all.end()));
}

/// The names of assets are also known from their folders.
const ContentCheck::Names& ContentCheck::NamesOf(std::string_view kind) {
  if (auto known = _names.find(kind); known != _names.end()) return known->second;
  Names names;
  names.areWhole = Apart([&] {
    for (const auto& [name, list] : RegisteredAs<ContentNames::List>(kind)) names.all.merge(list());
    for (const std::string& key : ContentFiles::Keys(kind)) names.all.insert(key);
  });
  return _names.emplace(kind, std::move(names)).first->second;
}

void ContentCheck::OnAsset(const std::type_info& reference, const Value& key) {
  if (PlaceOf(key)) Assets::Check(reference, key, "");
}
