"""Makes a graph of a script: each of its lines becomes a state, with the game's own actions."""
import re
from dataclasses import dataclass, field
from typing import Iterator

from map_tools.notation import NUMBER, Line
from story_tools.screenplay import NAME, Script, Speech

PLAYER_NAME = '{USER_NAME}'  # as the game's texts have it
TEXTS = ('locString', 'LocalizationTerm', 'localizationTerm', 'CustomTitleKey')  # parameters that name a text

Action = dict[str, dict]


def action(kind: str, **fields) -> Action:
    return {kind: {key: value for key, value in fields.items() if value is not None}}


@dataclass
class State:
    name: str
    place: str  # of its line
    actions: list[Action]
    ways: dict[str, str] = field(default_factory=dict)
    is_talk: bool = False  # skipped with the line before it
    is_last: bool = False


class GraphMaker:
    """Knows the words that all scripts share. A subclass adds a word with a method `WORD_word`."""

    def __init__(self, name: str, script: Script):
        self.name, self.script = name, script
        self.states: list[State] = []
        self.variables: dict = {}
        self.texts: dict[str, str] = {}
        self.text_places: dict[str, str] = {}
        self.actions: list[Action] = []  # of the line that is being read
        self.ways: dict[str, str] = {}
        self.at = 0  # the line that is being read

    # Lines.

    def play(self) -> None:
        for self.at, beat in enumerate(self.script.beats):
            if isinstance(beat, Speech):
                self.say(beat)
            else:
                self.read(Line(beat.place, [*beat.left]))

    def read(self, line: Line) -> None:
        """All that stands on one line happens together; the next one waits for it."""
        self.actions, self.ways = [], {}
        name = line.left[0]
        while line.left:
            if (word := line.next()) != ';':
                self.clause(word, line)
        if self.actions or self.ways:
            self.add(name, is_talk=self.is_only_played() and not self.ways)

    def clause(self, word: str, line: Line) -> None:
        if reader := getattr(self, f'{word}_word', None):
            reader(line)
        elif word[0].isupper():
            self.actions.append({word: self.parameters(line)})
        else:
            raise line.wrong(f'"{word}" is not known here')

    def is_only_played(self) -> bool:
        return False

    def say(self, speech: Speech) -> None:
        raise speech.line.wrong('nobody can speak here')

    def ahead(self, *stops: str) -> Iterator[Line | Speech]:
        """The line that is being read and those that follow, up to one that begins with such a word."""
        for i, beat in enumerate(self.script.beats[self.at:]):
            if i and isinstance(beat, Line) and beat.left[0] in stops:
                return
            yield beat

    @property
    def place(self) -> str:
        """File and number of the line that is being read."""
        beat = self.script.beats[self.at] if self.script.beats else self.script
        return beat.place if isinstance(beat, Line) else beat.line.place

    # States.

    def add(self, name: str, actions: list[Action] | None = None, ways: dict[str, str] | None = None,
            is_talk: bool = False) -> State:
        """Without `actions`, the state gets those of the line that is being read."""
        if actions is None:
            actions, self.actions = self.actions, []
            ways, self.ways = self.ways, {}
        taken = {state.name for state in self.states}
        name = next(name for name in (name, *(f'{name}{i}' for i in range(2, 1000))) if name not in taken)
        self.states.append(State(name, self.place, actions, dict(ways or {}), is_talk))
        return self.states[-1]

    def parameters(self, line: Line) -> dict:
        """Reads `name=value`, for any action."""
        found = {}
        while line.left and line.left[0] != ';':
            name, sign, text = line.next().partition('=')
            if not sign:
                raise line.wrong(f'a parameter is written name=value, not "{name}"')
            found[name] = self.value(name, text or line.next(f'the value of {name}'))
        return found

    def value(self, name: str, text: str):
        if name in TEXTS and ' ' in text:
            return self.text(text)
        if text.startswith('['):
            return [self.value(name, part) for part in text.strip('[]').split(',') if part]
        if text.startswith('$'):
            return self.variable(text[1:])
        if re.fullmatch(NUMBER, text):
            return float(text) if '.' in text else int(text)
        return dict(true=True, false=False).get(text, text)

    def variable(self, name: str, value=None) -> str:
        self.variables.setdefault(name, value)
        return f'${name}'

    def text(self, text: str) -> str:
        """Returns the text's key."""
        key = f'{self.name}_{len(self.texts) + 1}'
        self.texts[key] = text.replace(NAME, PLAYER_NAME)
        self.text_places[key] = self.place
        return key

    # Words.

    def wait_word(self, line: Line) -> None:
        self.actions.append(action('Wait', seconds=line.number('how many seconds')))

    def sound_word(self, line: Line) -> None:
        self.actions.append(action('PlaySoundFromEnum', EnumToPlay=line.next('a sound')))

    def on_word(self, line: Line) -> None:
        """`on EVENT LABEL`: goes on at the label if that event happens during this line."""
        event = line.next('an event')
        self.ways[event] = line.next('a label')

    def label_word(self, line: Line) -> None:
        """A place to which `on` can lead."""
        self.add(line.next('its name'), [])

    # The graph.

    def graph(self) -> dict:
        names = [state.name for state in self.states]
        states = {}
        for i, state in enumerate(self.states):
            ways = {} if state.is_last else {'finished': names[i + 1]}
            if any('UpdateCharacterDialogPanel' in each for each in state.actions):
                ways['SKIP'] = next(later.name for later in self.states[i:] if not later.is_talk)
            ways |= state.ways
            if lost := [target for target in ways.values() if target not in names]:
                raise self.script.line.wrong(f'no line has the label {lost[0]}')
            states[state.name] = dict(actions=state.actions, on=ways)
        return dict(variables=self.variables, states=states)
