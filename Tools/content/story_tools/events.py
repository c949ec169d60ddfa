"""The scenes with which live events begin and end."""
from map_tools.notation import Line
from story_tools.graph import action
from story_tools.pointing import Pointing
from story_tools.screenplay import EventScript, Speech

NOWHERE = -1  # it plays on whichever map is shown


class EventScene(Pointing):
    """A scene in the panel alone, because nobody knows which map the player looks at."""

    def __init__(self, event: EventScript):
        super().__init__(event.name, event, NOWHERE)
        for name in event.told:
            self.variable(name)

    def say(self, speech: Speech) -> None:
        self.cast.setdefault(speech.who, self.middle)
        super().say(speech)

    def wait_word(self, line: Line) -> None:
        """Also a mere wait belongs to the scene: the player cannot go on meanwhile."""
        self.open()
        super().wait_word(line)

    def play(self) -> None:
        super().play()
        if self.is_open:
            self.curtain_word(self.script.line)
            self.add('finish')
        elif not self.has_reported():
            self.add('finish', [action('FinishQuestSequence')])
        self.add('gone', [action('DestroyOwner')]).is_last = True

    def has_reported(self) -> bool:
        """Whether the scene reports its end, for which all that is queued waits."""
        return any('FinishQuestSequence' in each for state in self.states for each in state.actions)
