#pragma once

#include <compare>
#include <functional>
#include <initializer_list>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/MadeLines.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Proofreader.h"

struct Field;

/// Finds mistakes in the content before players meet them. `ContentRule`s let the game's own
/// readers read all of it. The check complains of what they refuse, of members that none of them
/// knows, and of names of things that do not exist.
class ContentCheck : Proofreader, JsonWitness {
 public:
  struct Complaint {
    std::string file;  ///< path below the repository's root
    int line = 0;      ///< 0 if it concerns no single line
    std::string cause;

    /// "Content/Data/Calendar.json:12: there is no bundle CAKE_PARTY"
    std::string ToText() const;
    auto operator<=>(const Complaint&) const = default;
  };

  /// All complaints, in the order of files and lines; or only those of one rule.
  static std::vector<Complaint> Run(std::string_view rule = "");
  /// Null while people play.
  static ContentCheck* Running();

  // For rules.

  /// Complains of the line of `culprit`. If a part of `culprit` cannot be read, or nobody reads it,
  /// only that is told: this complaint may just follow from it.
  void Complain(const Value& culprit, std::string_view cause);
  /// Runs `read`. What it throws, logs or complains of concerns `subject`, unless it has a place of
  /// its own.
  void About(const Value& subject, const std::function<void()>& read);
  /// Runs `read`. If it meets a file that cannot be read, returns false and drops its other
  /// complaints, which may just follow from that.
  bool Apart(const std::function<void()>& read);
  /// Complains of names that the kind does not have. A list holds several; a map names things by
  /// its texts, or else by its keys.
  void Expect(std::string_view kind, const Value& names);
  /// Also true if some names of the kind cannot be read.
  bool Knows(std::string_view kind, const std::string& name);
  struct Names {
    std::set<std::string> all;
    bool areWhole = true;  ///< false if some cannot be read
  };
  const Names& NamesOf(std::string_view kind);
  /// ". Is it NAME?", for a name that the kind does not have.
  std::string Hint(std::string_view kind, std::string_view name);
  /// Complains of members that no code reads by name. For maps that are read without a record.
  void ExpectRead(const Value& map);
  /// The JSON files of a folder, by their keys.
  static std::map<std::string, Value> Files(std::string_view folder);
  /// Counts all members as read: something else checks them, such as the content build.
  void NoteRead(const Value& map);
  /// Passes a value to all readers of this kind (`ContentUse`). False if there are none.
  bool Read(std::string_view kind, const Value& value);
  /// Notes that `addition` extends `base`.
  void NoteExtension(const Value& base, const Value& addition);
  /// Writes a value as text. Parsing this text returns the value itself, with its places.
  std::string Write(const Value& value);
  /// Whether the content build wrote the value, not a person.
  static bool IsMade(const Value& value);

  // For readers of content.

  Value Parse(const ContentFile& file);
  /// `place` is where `culprit` stands, as far as its reader knows.
  void Complain(const Value& culprit, std::string_view cause, const std::string& place);
  void OnField(const Field& field, const Value& value);

 private:
  struct Place {
    const std::string* file = nullptr;
    int line = 0;
    std::size_t offset = 0;
    auto operator<=>(const Place&) const = default;
  };
  /// A complaint that may just follow from another mistake in its culprit.
  struct Doubtful {
    Complaint complaint;
    Value culprit;
  };

  ContentCheck();
  ~ContentCheck() override;

  void OnMember(const Value& member) override;
  void OnRecord(const FieldTable& fields, const Value& from) override;
  bool OnRefused(const Value& value, std::string_view problem) override;
  void OnAsset(const std::type_info& reference, const Value& key) override;
  const Value* Recall(std::string_view text) const override;
  std::uint32_t OnValue(int line, std::size_t offset) override;
  void OnRepeatedKey(const std::string& key, std::uint32_t origin) override;

  /// If the build made the file from a screenplay, the complaint names the screenplay's line.
  Complaint At(const Place& place, std::string_view cause);
  void Misread(const Value& culprit, std::string_view cause);
  bool HasMisread(const Value& value) const;
  void ReadAllFiles();
  void BlameBases();
  std::vector<Complaint> Verdict();
  /// Where `Origin` numbers point. Shared by all checks, because kept values keep their origins.
  static std::vector<Place>& Places();
  static const Place* PlaceOf(const Value& value);

  std::set<Complaint> _complaints, _unreadable;
  std::vector<Doubtful> _doubtful;
  std::set<Place> _misread;
  bool _hasMetUnreadable = false;
  const std::string* _file = nullptr;  // that is being parsed
  const Value* _subject = nullptr;
  std::map<std::string, Names, std::less<>> _names;
  std::map<std::string, Value, std::less<>> _written;
  MadeLines _madeLines;
  std::set<Place> _read;
  std::map<Place, Complaint> _unread;
  std::map<Place, std::set<Place>> _extensions;
  int _listening = 0;
};

/// Lets the readers of one kind of content read all of it. Stands beside these readers:
///   const ContentRule calendar("Calendar", [](ContentCheck& check) { ... });
class ContentRule {
 public:
  using Check = void (*)(ContentCheck& check);
  ContentRule(std::string_view name, Check check);
};

/// All names of one kind of thing, for fields marked with `Naming`. Several rooms may add names.
class ContentNames {
 public:
  using List = std::set<std::string> (*)();
  ContentNames(std::string_view kind, List list);
};

/// Says which members of a kind's values name things. For texts and numbers whose record does not
/// say so itself (`Naming`). The number 0 names nothing.
///   const ContentReferences ladder("ladderEventConfig", {{"LevelIds", "level"}});
///   const ContentReferences lastQuest("remote/maxAvailableQuest", {{"", "quest"}});
/// "Bundles/Icon" is a member of each item of a list, "*/RewardType" of each member of a map.
class ContentReferences {
 public:
  struct Reference {
    std::string_view path, kind;
  };
  ContentReferences(std::string_view kind, std::vector<Reference> references);
};

/// Members that values of a kind need: neither 0 nor empty. Paths are written as in
/// `ContentReferences`.
///   const ContentNeeds progress("progressEventConfig", {"ProgressRewards/RewardBundleId"});
class ContentNeeds {
 public:
  ContentNeeds(std::string_view kind, std::vector<std::string_view> members);
};

/// A reader of one kind of values that stand in another room's files, such as remote values.
class ContentUse {
 public:
  using Read = std::function<void(const Value& value)>;
  ContentUse(std::string_view kind, Read read);
};
