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

/// Finds what is wrong with the content before a player meets it. The game's own readers read all
/// of it, as the `ContentRule`s have them do. What they refuse is a complaint, and so are members
/// that none of them knows and names of things that there are not.
class ContentCheck : Proofreader, JsonWitness {
 public:
  struct Complaint {
    std::string file;  ///< as it stands below the repository's root
    int line = 0;      ///< 0 for one that concerns none
    std::string cause;

    /// "Content/Data/Calendar.json:12: there is no bundle CAKE_PARTY"
    std::string ToText() const;
    auto operator<=>(const Complaint&) const = default;
  };

  /// All that is wrong, in the order of files and lines; or only what one rule finds.
  static std::vector<Complaint> Run(std::string_view rule = "");
  /// None while people play.
  static ContentCheck* Running();

  // For rules.

  /// About the line on which a value is written. If a part of that cannot be read, or nobody reads
  /// it, this is told alone: the complaint may only come of it.
  void Complain(const Value& culprit, std::string_view cause);
  /// What is thrown, logged or complained of meanwhile concerns this value, unless it says more.
  void About(const Value& subject, const std::function<void()>& read);
  /// A file that cannot be read is named alone: what else is found meanwhile may only come of it,
  /// and is dropped. False then.
  bool Apart(const std::function<void()>& read);
  /// Complains unless the kind has this name, or all of a list. A map names things by its texts, or
  /// else by its keys.
  void Expect(std::string_view kind, const Value& names);
  /// True also when some names of the kind cannot be read.
  bool Knows(std::string_view kind, const std::string& name);
  struct Names {
    std::set<std::string> all;
    bool areWhole = true;  ///< or some cannot be read
  };
  const Names& NamesOf(std::string_view kind);
  /// ". Is it NAME?", for a name that the kind does not have.
  std::string Hint(std::string_view kind, std::string_view name);
  /// Complains of members that nobody asks for by name, as those do who read a map without a
  /// record.
  void ExpectRead(const Value& map);
  /// The JSON files of a folder, by their keys.
  static std::map<std::string, Value> Files(std::string_view folder);
  /// Somebody else judges its members, such as the content build.
  void NoteRead(const Value& map);
  /// Hands a value to all who read this kind (`ContentForm`). False when nobody does.
  bool Read(std::string_view kind, const Value& value);
  /// One description is laid over another one.
  void NoteExtension(const Value& base, const Value& addition);
  /// The text as which a value is handed on; whoever reads that again finds the value.
  std::string Write(const Value& value);
  /// Whether the content build has written it, and not a person.
  static bool IsMade(const Value& value);

  // For who reads content.

  Value Parse(const ContentFile& file);
  /// `place` is what its reader knows of where it stands.
  void Complain(const Value& culprit, std::string_view cause, const std::string& place);
  void OnField(const Field& field, const Value& value);

 private:
  struct Place {
    const std::string* file = nullptr;
    int line = 0;
    std::size_t offset = 0;
    auto operator<=>(const Place&) const = default;
  };
  /// What may come of another mistake in its culprit.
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

  /// What the build has made of a screenplay is told by the line of that.
  Complaint At(const Place& place, std::string_view cause);
  void Misread(const Value& culprit, std::string_view cause);
  bool HasMisread(const Value& value) const;
  void ReadAllFiles();
  void BlameBases();
  std::vector<Complaint> Verdict();
  /// Of all checks of this program, for who keeps a value keeps its origin.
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

/// Has the readers of one kind of content read all of it. It stands beside them:
///   const ContentRule calendar("Calendar", [](ContentCheck& check) { ... });
class ContentRule {
 public:
  using Check = void (*)(ContentCheck& check);
  ContentRule(std::string_view name, Check check);
};

/// Names of one kind of thing, for fields that are `Naming` it. Several rooms may know some.
class ContentNames {
 public:
  using List = std::set<std::string> (*)();
  ContentNames(std::string_view kind, List list);
};

/// Says what values of a kind name, by the paths of their members: for texts and numbers of which
/// their record does not say it itself (`Naming`). A number that is 0 names nothing.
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

/// Members without which values of a kind are good for nothing: neither 0 nor empty. By paths, as
/// above.
///   const ContentNeeds progress("progressEventConfig", {"ProgressRewards/RewardBundleId"});
class ContentNeeds {
 public:
  ContentNeeds(std::string_view kind, std::vector<std::string_view> members);
};

/// Somebody who reads values of a kind that stand in another room's files, such as a remote value.
class ContentUse {
 public:
  using Read = std::function<void(const Value& value)>;
  ContentUse(std::string_view kind, Read read);
};
