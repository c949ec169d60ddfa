/*
 * Builds the views of a figure from its data. ReadMoves first collects the clips by name,
 * including those of figures that it moves like. MakeView then reads the rig, and Bind turns the
 * path and field of each track into a part index and a place in PartPose. PoseAt relies on this:
 * targets stand in the order of the clip's tracks, and poses in the order of the parts.
 */
#include "Engine/Animation/FigureData.h"

#include <algorithm>

#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Types.h"
#include "Engine/Storage/Files.h"

namespace {

const JsonAssetKind<FigureData> figures("Figures", ReadFigure);

/// Joints and pictures of all figures, as the content build leaves them.
const Value& Rigs() {
  // Read once, at the first use. Without the file the rigs are empty, and MakeView then also warns
  // about each rig that it looks up here.
  static const Value rigs = [] {
    std::string place = Files::Packaged("build/content/Atlases/rigs.json");
    auto text = Files::Read(place);
    if (!text) Log::Error("The figures have not been built: there is no " + place);
    return ParseJson(text.value_or("{}"));
  }();
  return rigs;
}

FigureView::Look ReadLook(const Value& data, int order) {
  return {data["sprite"].ToText(), data["order"].ToInt(order), data["reach"].ToFloat()};
}

FigureView::Part ReadPart(const Value& data) {
  FigureView::Part part;
  part.name = data["name"].ToText();
  part.position = {data["position"][0].ToFloat(), data["position"][1].ToFloat()};
  part.look = ReadLook(data, 0);
  // A look without an order takes that of its part: if the part has 3, so does the look.
  for (const auto& [name, look] : data["looks"].Entries())
    part.looks[name] = ReadLook(look, part.look.order);
  return part;
}

/// Parents come first, below a part for the whole figure.
std::vector<FigureView::Part> ReadParts(const Value::List& rig) {
  std::vector<FigureView::Part> parts{{.name = "."}};
  std::vector<const Value*> left;
  for (const Value& part : rig) left.push_back(&part);
  // Each pass adds the parts whose parent is already there, until a pass adds none. For hand, arm,
  // body, listed in this order and each hanging from the next, that takes three passes. Parts
  // whose parent never turns up are left out.
  for (std::size_t before = 0; before != left.size();) {
    before = left.size();
    std::erase_if(left, [&](const Value* data) {
      std::string parent = (*data)["parent"].ToText(".");
      auto found = std::find_if(parts.begin(), parts.end(),
                                [&](const FigureView::Part& part) { return part.name == parent; });
      if (found == parts.end()) return false;
      // Kept as an index, since adding a part may move the others and invalidate `found`.
      int index = static_cast<int>(found - parts.begin());
      parts.push_back(ReadPart(*data));
      parts.back().parent = index;
      return true;
    });
  }
  return parts;
}

/// `isOwn`: written for this view, so a part that the view lacks is a mistake.
FigureView::Animation Bind(const std::shared_ptr<const Clip>& clip, const FigureView& view,
                           bool isOwn) {
  FigureView::Animation animation{clip, {}};
  for (const Clip::Track& track : clip->tracks) {
    std::string_view number = track.field;
    std::string_view name = number.substr(0, number.find('.'));
    number.remove_prefix(std::min(number.size(), name.size() + 1));
    FigureView::Animation::Target target;
    target.field = FieldsOf<PartPose>().Find(name);
    if (target.field) target.number = FieldPart(*target.field->type, number);
    // Looked up only for a valid field, because PoseAt checks nothing but the part index before it
    // writes.
    if (target.number) target.part = view.Find(track.path);
    // A clip taken from elsewhere may move parts that this view lacks, without a warning. An
    // unknown field is always logged.
    if (target.part < 0 && (isOwn || !target.number))
      Log::Warning(clip->name + ": there is no " + track.path + ":" + track.field + " to move");
    // Added even if nothing was found, to keep targets and tracks at the same index.
    animation.targets.push_back(std::move(target));
  }
  return animation;
}

using Clips = std::map<std::string, std::shared_ptr<const Clip>>;

/// A text in place of a clip names one of the `known` ones.
Clips ReadClips(const Value& animations, const std::string& place, const Clips& known = {}) {
  Clips clips;
  for (const auto& [name, data] : animations.Entries()) {
    // Both names then share one clip.
    auto other = data.IsText() ? known.find(data.ToText()) : known.end();
    clips[name] = other != known.end() ? other->second : ReadClip(data, place + ", " + name);
  }
  return clips;
}

/// How a figure moves in each view; what a view lacks it takes from the front.
struct Moves {
  Clips front, side, back;
};

/// Adds the `own` clips to `moves`, in place of those with the same names.
void Learn(Clips& moves, Clips own) {
  // The merge moves over only names that `own` lacks.
  own.merge(moves);
  moves = std::move(own);
}

constexpr int MostAncestors = 8;  // stops at figures that move like each other

/// The animations of a figure file and of those that it moves like.
Moves ReadMoves(const Value& data, const std::string& place, int ancestors = 0) {
  Moves moves;
  // What comes from the other figure is read first, so that the figure's own clips can replace it
  // or refer to it by name. Two figures that move like each other end with the warning after eight
  // steps.
  if (const Value& other = data["movesLike"]; !other.IsNone()) {
    auto file = ContentFiles::Read("Figures", other.ToText());
    if (file && ancestors < MostAncestors)
      moves = ReadMoves(file->ParseJson(), file->place, ancestors + 1);
    else
      Log::Warning(place + ": cannot move like " + other.ToText());
  }
  Learn(moves.front, ReadClips(data["animations"], place, moves.front));
  for (auto [side, clips] : {std::pair("side", &moves.side), {"back", &moves.back}}) {
    // Texts in a side view can name clips of that view or of the front. Inserting does not
    // replace, so the view's own clip wins where both have the name.
    Clips known = *clips;
    known.insert(moves.front.begin(), moves.front.end());
    Learn(*clips, ReadClips(data[side]["animations"], place + ", " + side, known));
  }
  return moves;
}

/// `own` has the animations that are written for this view.
FigureView MakeView(const Value& data, const Clips& clips, const Value& own,
                    const std::string& place) {
  FigureView view;
  std::string rig = data["rig"].ToText();
  // A rig with a file of its own comes before one of the same name in the built rigs.
  auto bundled = ContentFiles::Read("Rigs", rig);
  const Value parts = bundled ? bundled->ParseJson()["parts"] : Rigs()[rig]["parts"];
  if (!parts.IsList()) Log::Warning(place + ": there is no rig " + rig);
  view.parts = ReadParts(parts.Items());
  // Only a clip written out in this view counts as its own, not one inherited or named by a text.
  for (const auto& [name, clip] : clips)
    view.animations[name] = Bind(clip, view, !own[name].IsNone() && !own[name].IsText());
  return view;
}

}  // namespace

const FigureView::Look& FigureView::Part::Find(std::string_view wanted) const {
  auto found = looks.find(wanted);
  return found == looks.end() ? look : found->second;
}

// The index also serves for poses and parents. The path "." of a track without a colon finds part
// 0, the whole figure.
int FigureView::Find(std::string_view part) const {
  auto found =
      std::find_if(parts.begin(), parts.end(), [&](const Part& own) { return own.name == part; });
  return found == parts.end() ? -1 : static_cast<int>(found - parts.begin());
}

std::vector<PartPose> FigureView::PoseAt(const Animation& animation, float time) const {
  // What no track writes keeps the default of PartPose.
  std::vector<PartPose> poses(parts.size());
  for (std::size_t i = 0; i < animation.targets.size(); ++i) {
    const Animation::Target& target = animation.targets[i];
    if (target.part < 0) continue;
    PartPose& pose = poses[static_cast<std::size_t>(target.part)];
    target.number.Write(animation.clip->tracks[i].At(time), target.field->In(&pose));
  }
  return poses;
}

std::shared_ptr<const FigureData> ReadFigure(const Value& data, const std::string& name) {
  auto figure = std::make_shared<FigureData>();
  figure->name = name;
  figure->mix = data["mix"].ToFloat(0.18f);
  Moves moves = ReadMoves(data, name);
  figure->front = MakeView(data, moves.front, data["animations"], name);
  auto addView = [&](const char* side, Clips& clips, FigureView& view) {
    const Value& values = data[side];
    // The view then stays without parts, and Figure::View shows the front instead.
    if (values.IsNone()) return;
    // Fills in the front's clips under names that this view lacks. MakeView binds them anew, as
    // part indices differ between rigs.
    clips.insert(moves.front.begin(), moves.front.end());
    view = MakeView(values, clips, values["animations"], name + ", " + side);
  };
  addView("side", moves.side, figure->side);
  addView("back", moves.back, figure->back);
  return figure;
}
