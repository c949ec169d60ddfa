"""Tutorials."""
from story_tools.graph import action
from story_tools.pointing import Pointing
from story_tools.screenplay import Speech, Tutorial


class Lesson(Pointing):
    """Ends by recording the tutorial. The label `cancel` drops it without that."""

    def __init__(self, tutorial: Tutorial):
        super().__init__(tutorial.name, tutorial, tutorial.region)
        self.announced = list(zip(reversed(tutorial.speeches), reversed(tutorial.quests or [])))

    def play(self) -> None:
        super().play()
        if self.is_open:
            self.curtain_word(self.script.line)
            self.add('finish')
        for name, kind in ('end', 'FinishFTUESequence'), ('cancel', 'CancelFTUESequence'):
            self.add(name, [action(kind, FtueName=self.name, DestroySelf=True)]).is_last = True

    def news(self, speech: Speech) -> dict:
        """A region's opening shows which quests it begins with."""
        quest = next((quest for other, quest in self.announced if other is speech), None)
        return dict(TriggerNewQuestPopup=True, NextQuestId=quest) if quest else {}
