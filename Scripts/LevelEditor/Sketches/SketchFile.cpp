/*
 * Builds a complete level from the text of a sketch file: settings first, then an empty line, then
 * the grid. Parse draws the grid into a Draft, lets the setting lines change it, fills in what
 * they left open and finally counts the goals that ask for all of a piece. That order matters,
 * since settings refer to drawn spawners and the count needs the finished board. Boosters follow
 * from the level id, which ReadAnyLevel takes from the file name.
 */
#include "Scripts/LevelEditor/Sketches/SketchFile.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <ranges>
#include <sstream>
#include <stdexcept>

#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/LevelEditor/Checks/BoardStock.h"
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"

namespace {

using Words = std::vector<std::string>;

/// The words between the commas.
std::vector<Words> Clauses(const std::string& text) {
  // Starts with one empty clause, so callers may use clauses[0] even for empty text. "R B, m1 10"
  // gives {R, B} and {m1, 10}. Only a comma at the end of a word separates, so "case(B,R,.,G)"
  // stays one word.
  std::vector<Words> clauses(1);
  for (std::string word : LevelSketch::Words(text)) {
    bool ends = word.ends_with(',');
    if (ends) word.pop_back();
    clauses.back().push_back(word);
    if (ends) clauses.emplace_back();
  }
  return clauses;
}

template <class Number>
Number AsNumber(const std::string& word) {
  Number number{};
  if (!ParseNumber(word, number)) throw std::invalid_argument("No number: " + word);
  return number;
}

// Also catches a trailing comma, which leaves a last clause without words.
void ExpectWords(const Words& words, std::size_t count) {
  if (words.size() != count) throw std::invalid_argument(Format("{0} words expected", count));
}

/// The level that is being read.
struct Draft {
  LevelSketch sketch;
  int grade = 0;
  // 0 means that no limit was given; AddWhatFollows then uses the number of collectibles drawn.
  int mostCollectibles = 0;
  bool spawns = true;
  // Ids whose count is still to be found by CountGoalsOfAll.
  std::vector<std::string> goalsOfAll;
};

void ReadMode(Draft& draft, const std::string& text) {
  using enum GameMode;
  for (GameMode mode : {Generic, Collection, ClearBehindBoard, Invasion}) {
    if (ToText(mode) == text) return static_cast<void>(draft.sketch.Mode(mode));
  }
  throw std::invalid_argument("No such mode");
}

void ReadGoals(Draft& draft, const std::string& text) {
  for (const Words& goal : Clauses(text)) {
    ExpectWords(goal, 2);
    // No token in the table of kinds contains an underscore, so one marks a ready goal id.
    // Otherwise the word is read as a piece: "m2 5" asks for 5 of "2LAYERED_MOVABLE_BLOCKER".
    bool isId = goal[0].find('_') != std::string::npos;
    std::string id = isId ? goal[0] : PieceTokens::ContentIdOf(PieceTokens::Read(goal[0]));
    if (goal[1] == "all") draft.goalsOfAll.push_back(id);
    // A goal of "all" is entered with 0 for now, so that AddWhatFollows already sees its id among
    // the goals.
    draft.sketch.Objective(id, goal[1] == "all" ? 0 : AsNumber<int>(goal[1]));
  }
}

PresetSpawn AsPreset(const Words& words) {
  ExpectWords(words, 2);
  return {PieceTokens::Read(words[0]), AsNumber<float>(words[1])};
}

void ReadPresets(Draft& draft, const std::string& text) {
  for (const Words& preset : Clauses(text))
    draft.sketch.FirstBoard().PresetPieceSpawnPercentage.push_back(AsPreset(preset));
}

/// "m1 every 5", or colours with presets after them: "R B, m1 10".
SpawnerInfo AsSpawner(const std::string& text) {
  std::vector<Words> clauses = Clauses(text);
  // "m1 every 5" gives one preset with percentage 0 and a blocker rate of 5. Any other text is
  // taken as colours with optional presets.
  if (const Words& first = clauses[0]; first.size() == 3 && first[1] == "every") {
    return {.PresetPieceSpawnPercentage = {{PieceTokens::Read(first[0]), 0}},
            .SpawnerBlockerRate = AsNumber<int>(first[2])};
  }
  // Without a comma, find returns npos and the whole text is read as colours. Colours that are not
  // named get weight 0 for this spawner.
  SpawnerInfo spawner{.IsSpecial = true,
                      .ColorWeights = LevelSketch::ColorWeights(text.substr(0, text.find(',')))};
  for (std::size_t i = 1; i < clauses.size(); ++i)
    spawner.PresetPieceSpawnPercentage.push_back(AsPreset(clauses[i]));
  return spawner;
}

void ReadSetting(Draft& draft, const std::string& name, const std::string& value) {
  using Text = const std::string&;
  static const std::map<std::string, void (*)(Draft&, Text)> Readers = {
      {"about", [](Draft&, Text) {}},
      {"mode", ReadMode},
      {"grade", [](Draft& into, Text text) { into.grade = AsNumber<int>(text); }},
      {"moves", [](Draft& into, Text text) { into.sketch.Moves(AsNumber<int>(text)); }},
      {"colors", [](Draft& into, Text text) { into.sketch.Colors(text); }},
      {"goals", ReadGoals},
      {"at once", [](Draft& into, Text text) { into.mostCollectibles = AsNumber<int>(text); }},
      {"queue", [](Draft& into, Text text) { into.sketch.Queue(text); }},
      {"presets", ReadPresets},
      {"spawners", [](Draft& into, Text text) { into.spawns = text != "none"; }},
  };
  // The table is searched before the "v" names, so a fixed setting that began with "v" would take
  // precedence. "v1" passes 1 to OwnSpawner, which throws if no such spawner is drawn. Names must
  // match exactly, blanks included.
  if (auto reader = Readers.find(name); reader != Readers.end())
    reader->second(draft, value);
  else if (name.starts_with('v'))
    draft.sketch.OwnSpawner(AsNumber<int>(name.substr(1)), AsSpawner(value));
  else
    throw std::invalid_argument("No such setting");
}

void ReadSettingLine(Draft& draft, const std::string& line) {
  try {
    // The first colon ends the name, so later ones stay in the value, as in "v1: butter:d every
    // 5".
    std::size_t colon = line.find(':');
    if (colon == std::string::npos) throw std::invalid_argument("A colon is missing");
    ReadSetting(draft, line.substr(0, colon),
                std::string(StringExtensions::Trim(std::string_view(line).substr(colon + 1))));
  } catch (const std::invalid_argument& fault) {
    // Adds the line to the message, so a fault deep inside a token can be found in the file. Other
    // exception types pass through unchanged.
    throw std::invalid_argument(Format("{0} in \"{1}\"", fault.what(), line));
  }
}

/// Adds spawners and collectors if none are drawn, and the counts of collectibles.
void AddWhatFollows(Draft& draft) {
  BoardProfile& board = draft.sketch.FirstBoard();
  // A single drawn spawner turns off the default ones for all columns, as does the setting "none".
  if (draft.spawns && board.Spawners.IsEmpty()) draft.sketch.Spawners();
  LevelObjective& goals = board.BoardObjectives;
  // Without a collectible among the goals, neither collectors nor limits are added.
  if (std::ranges::none_of(goals.Objectives | std::views::keys,
                           BoardPieceUtilities::IsCollectiblePieceID))
    return;
  if (board.Collectors.IsEmpty()) {
    // Climbers leave at the top, so their goal moves the default collectors there for the whole
    // board.
    bool climbs = goals.Objectives.Contains(BoardPieceUtilities::CLIMB_COLLECTIBLE_OBJECTIVE_NAME);
    climbs ? draft.sketch.CollectorsAtTop() : draft.sketch.Collectors();
  }
  goals.CollectibleInitalCount = static_cast<int>(std::ranges::count(
      board.BoardPieces.All(), BoardPieceType::Collectible, &BoardPieceInfo::Type));
  // With 2 collectibles drawn and no "at once" setting, at most 2 are allowed on the board.
  goals.CollectibleMaxAllowedOnBoard =
      draft.mostCollectibles > 0 ? draft.mostCollectibles : goals.CollectibleInitalCount;
}

// Has to run after AddWhatFollows, so that the stock is taken with the default spawners in place.
// The counts found replace the provisional zeros.
void CountGoalsOfAll(Draft& draft) {
  const BoardStock stock(draft.sketch);
  for (const std::string& id : draft.goalsOfAll)
    draft.sketch.Objective(id, stock.SupplyOf(id).count);
}

/// Allows the boosters that the game has introduced by this level, or all breakers if the sketch is
/// no level of the game.
void AllowBoosters(LevelProfile& level, int levelId) {
  for (const BoosterTraits& booster : BoosterTraits::All()) {
    // A first level of 0 or less means not introduced, whatever the id. With a first level of 10,
    // the booster is there at level 12 but not at 9.
    bool isThere = booster.firstLevel > 0 && levelId >= booster.firstLevel;
    if (!booster.IsBreaker() && isThere) level.PrelevelBoosters.push_back(booster.kind);
    if (booster.IsBreaker() && (isThere || levelId == SketchFile::NoLevel))
      level.AllowedBoosters.push_back(booster.kind);
  }
  // Puts the boosters in the order in which the game introduces them.
  std::ranges::sort(level.PrelevelBoosters, {},
                    [](BoosterType kind) { return BoosterTraits::Find(kind)->firstLevel; });
}

// "Level12.sketch" gives 12, and a name without the prefix gives NoLevel.
int LevelIdInName(const std::filesystem::path& path) {
  constexpr std::string_view Prefix = "Level";
  int levelId = SketchFile::NoLevel;
  if (std::string name = path.stem(); name.starts_with(Prefix))
    ParseNumber(name.substr(Prefix.size()), levelId);
  return levelId;
}

}  // namespace

LevelProfile SketchFile::Parse(std::string_view text, int levelId) {
  std::vector<std::string> settings, grid;
  // Points at the part being filled. The first empty line after a setting switches it to the grid
  // for good; empty lines before the settings or within the grid are skipped.
  std::vector<std::string>* lines = &settings;
  std::istringstream file{std::string(text)};
  for (std::string line; std::getline(file, line);) {
    if (!StringExtensions::Trim(line).empty())
      lines->push_back(line);
    else if (!settings.empty())
      lines = &grid;
  }
  if (grid.empty()) throw std::invalid_argument("No board follows the settings and an empty line");

  // The grid is drawn before any setting is read, because "v1" and its like need the spawners that
  // are drawn.
  Draft draft{LevelSketch(grid)};
  for (const std::string& line : settings) ReadSettingLine(draft, line);
  AddWhatFollows(draft);
  CountGoalsOfAll(draft);
  // Without a level id, the sketch keeps its default of 1.
  if (levelId != NoLevel) draft.sketch.Id(levelId);

  // Copies the level out of the draft, so changes to the sketch must be made before this point.
  LevelProfile level = draft.sketch.Profile();
  level.OverallDifficulty = draft.grade;
  level.IsHard = draft.grade >= static_cast<int>(DifficultyVariations::HARD);
  AllowBoosters(level, levelId);
  return level;
}

// The ending of the path picks the parser: ".sketch" is read here, anything else by
// LevelDataParser. A file that cannot be read throws std::runtime_error, which sets it apart from
// the std::invalid_argument of a faulty sketch.
LevelProfile SketchFile::ReadAnyLevel(const std::string& path) {
  auto text = Files::Read(std::filesystem::absolute(path).string());
  if (!text) throw std::runtime_error("There is no level file " + path);
  return path.ends_with(".sketch") ? Parse(*text, LevelIdInName(path))
                                   : LevelDataParser::ParseLevelString(*text);
}
