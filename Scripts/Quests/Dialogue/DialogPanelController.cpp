#include "Scripts/Quests/Dialogue/DialogPanelController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Markup.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Quests/Dialogue/CharacterEmoteEvent.h"
#include "Scripts/Quests/Dialogue/DialogCharacterComponent.h"
#include "Scripts/Quests/Dialogue/DialogIndicator.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(DialogPanelController)

namespace {

constexpr float FadeSeconds = 0.25f, LeaveSeconds = 1;

void Replace(std::string& text, std::string_view from, std::string_view to) {
  for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
    text.replace(at, from.size(), to);
}

std::string Highlighted(std::string line) {
  if (line.find("<b>") == std::string::npos) return line;
  Replace(line, "<b>", Constants::DialogHighlightColor);
  Replace(line, "</b>", "</color>");
  return line;
}

}  // namespace

void DialogPanelController::OnCreated() {
  _dialogText->SetText("");
  _continueArrow->SetActive(false);
  _canvasGroup->SetAlpha(0);
  _panel->SetActive(false);
  EnableBackgroundImage(false);
  for (const Ref<SceneObject>& badge : _nameBadges) badge->SetActive(false);
  Events::AddListener(this, &DialogPanelController::OnCharacterEmote);
}

/// The letterbox is not part of the panel, and would stay.
void DialogPanelController::OnDestroyed() {
  ShowLetterbox(false);
  SceneSingleton::OnDestroyed();
}

// The portraits.

void DialogPanelController::SetupDialogSequence(const std::vector<Characters>& characters) {
  ++_timesUsed;
  _canvasGroup->SetTakesTouches(true);
  for (std::size_t i = 0; i < characters.size(); ++i)
    SwitchCharacterPortrait(characters[i], static_cast<int>(i));
}

void DialogPanelController::SwitchCharacterPortrait(Characters character, int index) {
  if (index >= 0 && index < std::ssize(_characters)) _characters[index]->SetCharacter(character);
}

std::optional<int> DialogPanelController::TryGetCharacterPortraitIndex(Characters character) const {
  for (int i = 0; i < std::ssize(_characters); ++i) {
    if (_characters[i]->Character == character) return i;
  }
  return std::nullopt;
}

void DialogPanelController::ResetCharacters() {
  for (const auto& character : _characters) character->Reset();
}

void DialogPanelController::RefreshCharacterFocus(int index) {
  for (int i = 0; i < std::ssize(_characters); ++i) {
    _characters[i]->SetFocus(i == index);
    if (i < std::ssize(_nameBadges)) _nameBadges[i]->SetActive(i == index);
    if (i != index) _characters[i]->SetCharacterEmote(CharacterEmote::Neutral, false);
  }
}

void DialogPanelController::OnCharacterEmote(const CharacterEmoteEvent& event) {
  auto index = TryGetCharacterPortraitIndex(event.character);
  if (!index) return;
  DialogCharacterComponent& character = *_characters[*index];
  if (event.Type == CharacterEmoteEvent::EventType::SetEmote) {
    character.SetCharacterEmote(event.emote, true);
    if (event.setDefault) character.SetDefaultEmote(event.emote);
  }
  character.SkipSetCharacterEmote = true;
}

// Lines.

void DialogPanelController::UpdateText(const DialogStep& step) {
  if (!_isOpen) Open();
  _speech.Stop();
  _skipCharAnimation = false;
  _updatingDialog = true;
  _continueArrow->SetActive(false);
  _dialogKey = step.localizationTerm;
  _dialog = Highlighted(Localize(_dialogKey));
  _page = 0;
  AddIndicator(step.anchor);
  bool isKnown = _activeChr >= 0 && _activeChr < std::ssize(_characters);
  if (isKnown && step.activeCharacter == _activeChr) {
    _characters[_activeChr]->SetCharacterEmote(step.emote, true);
    _speech = StartRoutine(&DialogPanelController::TypeLine);
  } else {
    _activeChr = step.activeCharacter;
    _speech = StartRoutine(&DialogPanelController::ChangeSpeaker, step);
  }
}

void DialogPanelController::Open() {
  _isOpen = _isAnimating = true;
  _canvasGroup->SetTakesTouches(true);
  ++_timesUsed;
  _panel->SetActive(true);
  _animator->SetTrigger("enter");
  FadePanel(true, FadeSeconds);
  ShowLetterbox(true);
}

Task<> DialogPanelController::ChangeSpeaker(DialogStep step) {
  int index = step.activeCharacter;
  if (index < 0 || index >= std::ssize(_characters)) {
    DebugLog::LogError(Format("{0} active character is invalid - {1}", _dialogKey, index));
    index = 0;
  }
  FadePanel(false, FadeSeconds);
  co_await Seconds(FadeSeconds);
  _characters[index]->SetCharacterEmote(step.emote, true);
  RefreshCharacterFocus(index);
  _dialogText->SetText("");
  FadePanel(true, FadeSeconds);
  co_await Seconds(FadeSeconds);
  co_await TypeLine();
}

/// The end of the page, plus the length of the line's tags. Until then, a tap does not end the
/// line.
int DialogPanelController::EndOfTyping() const {
  const TextLayout& layout = _dialogText->GetLayout();
  bool isLast = _page + 1 >= layout.PageCount();
  auto tags = static_cast<int>(_dialog.size() - ReadMarkup(_dialog).text.size());
  return tags + (isLast ? layout.CharacterCount() : layout.FirstCharacter(_page + 1));
}

/// Types one and two characters per frame in turn.
Task<> DialogPanelController::TypeLine() {
  _dialogText->SetText(_dialog);
  _dialogText->SetPage(_page);
  int shown = _dialogText->GetLayout().FirstCharacter(_page);
  _dialogText->SetVisibleCharacters(shown);
  while (_isAnimating) {
    co_await NextFrame();
    _isAnimating = !_animator->IsIn("Shown") &&
                   !(_animator->IsIn("Enter") && _animator->Progress() >= _textDelay);
  }
  const int end = EndOfTyping();
  for (int step = 1; shown < end; step = 3 - step) {
    shown = _skipCharAnimation ? end : shown + step;
    _dialogText->SetVisibleCharacters(shown);
    co_await EndOfFrame();
  }
  _continueArrow->SetActive(true);
  _updatingDialog = _skipCharAnimation = false;
}

// Taps.

void DialogPanelController::OnTapEvent() {
  if (!_isOpen || _isAnimating) return;
  if (_updatingDialog) {
    _skipCharAnimation = true;
  } else if (_page == 0 && _dialogText->PageCount() > 1) {
    _page = 1;
    _continueArrow->SetActive(false);
    _speech.Stop();
    _speech = StartRoutine(&DialogPanelController::TypeLine);
  } else {
    CloseIndicator();
    Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceStepComplete,
                                      .DialogKey = _dialogKey,
                                      .QuestId = QuestManager::Instance().OngoingQuestId()});
  }
}

void DialogPanelController::OnSkip() {
  if (!_isOpen) return;
  if (_updatingDialog) _skipCharAnimation = true;
  CloseIndicator();
  Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceStepSkip,
                                    .DialogKey = _dialogKey,
                                    .QuestId = QuestManager::Instance().OngoingQuestId()});
}

// Closing.

void DialogPanelController::FadePanel(bool show, float duration) {
  Motions::StopAllOf(_canvasGroup->Object());
  Motions::FadeTo(_canvasGroup->Object(), show ? 1 : 0, duration);
}

void DialogPanelController::ClearPanel(int activeCharacter) {
  _activeChr = activeCharacter;
  _speech.Stop();
  _dialogText->SetText("");
  RefreshCharacterFocus(activeCharacter);
  for (const auto& character : _characters)
    character->SetCharacterEmote(CharacterEmote::Neutral, true);
  CloseIndicator();
}

void DialogPanelController::ClosePanel(std::function<void()> callback) {
  CloseIndicator();
  ShowLetterbox(false);
  _speech.Stop();
  _activeChr = -1;
  _updatingDialog = _skipCharAnimation = false;
  _dialog.clear();
  EnableBackgroundImage(false);
  _backgroundImage->SetSprite({});
  Leave(
      [this] {
        ResetCharacters();
        _canvasGroup->SetTakesTouches(false);
      },
      std::move(callback));
}

void DialogPanelController::HidePanel(std::function<void()> callback) {
  Leave(
      [this] {
        ClearPanel(0);
        _activeChr = -1;
      },
      std::move(callback));
}

void DialogPanelController::Leave(std::function<void()> whenGone, std::function<void()> callback) {
  if (_isOpen) _animator->SetTrigger("exit");
  _isOpen = _isAnimating = false;
  FadePanel(false, LeaveSeconds);
  auto end = Bind([this, whenGone, time = _timesUsed] {
    if (_isOpen) return;
    _panel->SetActive(false);
    if (time == _timesUsed) whenGone();
  });
  Motions::After(nullptr, LeaveSeconds, [end, callback]() mutable {
    end();
    if (callback) callback();
  });
}

// The indicator, the letterbox and the background.

void DialogPanelController::AddIndicator(const Ref<SceneObject>& anchor) {
  CloseIndicator();
  if (!anchor) return;
  UIManager::Instance()->AddComponent<DialogIndicator>(
      Object(), Bind([this, anchor, turn = _indicatorTurn](const Ref<DialogIndicator>& indicator) {
        if (!indicator) return;
        if (turn != _indicatorTurn) return indicator->Object()->Destroy();
        _dialogIndicator = indicator;
        indicator->Init(anchor);
      }),
      {.setAsFirstSibling = true});  // behind the portraits and the text
}

/// Also cancels an indicator that is still being made.
void DialogPanelController::CloseIndicator() {
  ++_indicatorTurn;
  if (_dialogIndicator) _dialogIndicator->Close();
  _dialogIndicator = nullptr;
}

void DialogPanelController::ShowLetterbox(bool enable) {
  if (_letterboxAnimator) _letterboxAnimator->SetBool("enable", enable);
}

void DialogPanelController::SetBackgroundImage(const std::string& spriteName, bool enable) {
  _backgroundImage->SetColor({1, 1, 1, 1});
  _backgroundImage->SetSprite(ContentManager::Instance()->FindSprite(spriteName));
  EnableBackgroundImage(enable);
}

void DialogPanelController::EnableBackgroundImage(bool enable) {
  _backgroundImage->SetEnabled(enable);
}
