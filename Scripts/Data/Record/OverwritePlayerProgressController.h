#pragma once

#include <functional>

#include "Scripts/UI/Framework/PopupController.h"

class Text;
struct PlayerCloudData;
struct PlayerData;

/// One side of the choice between two progresses.
class OverwriteProgressComponent : public Component {
  FIELDS(Component, _textPlayerName, _textCoins, _textStars, _textPlaytime)

 public:
  void Init(const PlayerData& localData);
  void Init(const PlayerCloudData& cloudData);

 private:
  void FillData(const PlayerData& record);

  Ref<Text> _textPlayerName, _textCoins, _textStars, _textPlaytime;
};

/// Asks which progress to keep if the linked account has one of its own. The first press on a side
/// selects it; a second one confirms.
class OverwritePlayerProgressController : public PopupController {
  FIELDS(PopupController, _headerText, _messageText, _componentLocal, _componentCloud, _buttonClose)
  METHODS(Confirm, CancelVerify)

 public:
  /// The callback gets true for the account's progress, false for this device's.
  void Init(const PlayerData& localData, const PlayerCloudData& cloudData,
            std::function<void(bool)> callback);
  /// Chooses the account's side.
  void Confirm() { Choose(true); }
  /// Chooses this device's side.
  void OnCancel() override { Choose(false); }
  /// Shows both sides again.
  void CancelVerify();

 private:
  void Choose(bool useCloud);
  void Verify(bool useCloud);
  void ShowSides(bool local, bool cloud);

  Ref<Text> _headerText, _messageText;
  Ref<OverwriteProgressComponent> _componentLocal, _componentCloud;
  Ref<SceneObject> _buttonClose;
  std::function<void(bool)> _callback;
  bool _verified = false;
};
