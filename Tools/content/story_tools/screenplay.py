"""Reads the screenplays of Content/Stories: chapters, quests and tutorials, each with the lines of its scene."""
import json
import re
from dataclasses import dataclass, field
from functools import cache
from pathlib import Path
from typing import Iterator

from map_tools.notation import Line, Mistake, line_of
from story_tools.meetings import ROOT, meetings

STORIES = ROOT / 'Content/Stories'
SPEECH = re.compile(r'\s+(\w+)(?: (\w+))?: (.+)')
# The marks of a text, and the player's name, which has twelve letters at most.
MARKUP, NAME, LONGEST_NAME = re.compile('</?b>'), '{name}', 'x' * 12
LONGEST_SPEECH = 180  # two pages of the panel


@cache
def portraits() -> dict[str, list[str]]:
    """The moods of everybody who can speak."""
    text = (ROOT / 'Content/Data/CharacterPortraits.json').read_text()
    data = json.loads(''.join(line for line in text.splitlines(True) if not line.lstrip().startswith('//')))
    return {name: list(row['emotes']) for name, row in data.items()}


@dataclass
class Speech:
    """One spoken line."""
    line: Line
    who: str
    mood: str
    text: str

    def check(self) -> None:
        moods = portraits().get(self.who)
        if not moods:
            raise self.line.wrong(f'there is nobody called {self.who}')
        if self.mood not in moods:
            raise self.line.wrong(f'{self.who} is never {self.mood.lower()}, but {", ".join(moods).lower()}')
        letters = len(MARKUP.sub('', self.text).replace(NAME, LONGEST_NAME))
        if letters > LONGEST_SPEECH:
            raise self.line.wrong(f'{letters} letters are too many; two pages hold {LONGEST_SPEECH}')


def clauses(line: Line) -> Iterator[Line]:
    """The parts of a line between its `;`."""
    words: list[str] = []
    for word in [*line.left, ';']:
        if word != ';':
            words.append(word)
        elif words:
            yield Line(line.place, words)
            words = []


@dataclass
class Script:
    """What is played, line by line."""
    line: Line
    beats: list[Line | Speech] = field(default_factory=list)

    @property
    def speeches(self) -> list[Speech]:
        return [beat for beat in self.beats if isinstance(beat, Speech)]

    @property
    def speakers(self) -> list[str]:
        return list(dict.fromkeys(speech.who for speech in self.speeches))

    def words(self, wanted: str) -> list[Line]:
        """What follows a word, wherever it begins a clause of the scene."""
        lines = (beat for beat in self.beats if isinstance(beat, Line))
        return [clause for line in lines for clause in clauses(line) if clause.take(wanted)]


@dataclass
class Chapter:
    """The last quest gives the chest."""
    line: Line
    number: int
    title: str
    region: int
    chest: dict[str, int]
    quests: list['Quest'] = field(default_factory=list)


@dataclass
class Quest(Script):
    id: str = ''
    title: str = ''
    task: str = ''  # what its row in the list says
    region: int = 0
    chapter: Chapter | None = None
    stars: int = 1
    after: list[str] = field(default_factory=list)
    parts: list[str] = field(default_factory=list)
    icon: str = ''
    is_end: bool = False  # of its region

    @property
    def shown(self) -> dict[str, int]:
        """Slots with the look that they get."""
        return {line.next('a slot'): int(line.number('a look')) for line in self.words('show') + self.words('already')}

    @property
    def chosen(self) -> str:
        """The slot whose look the player chooses."""
        return next((line.next('a slot') for line in self.words('choose')), '')

    @property
    def gives_chest(self) -> bool:
        return self.chapter.quests[-1] is self


@dataclass
class Tutorial(Script):
    name: str = ''
    trigger: str = ''
    region: int = -1
    level: int = -1
    levels: list[str] | None = None
    quests: list[str] | None = None
    runs_again: bool = False

    @property
    def moment(self) -> dict:
        """The tutorial's row of definitions, without what is not set."""
        row = dict(Trigger=self.trigger, LevelId=self.level, RegionId=self.region, Levels=self.levels, QuestIds=self.quests,
                   StillRunIfCompleted=self.runs_again)
        return {key: value for key, value in row.items() if value not in (-1, None, False)}

    @property
    def gifts(self) -> list[tuple[Line, str, int]]:
        return [(line, line.next('an item'), int(line.number('how many'))) for line in self.words('gift')]


@dataclass
class EventScript(Script):
    """A scene that begins or ends a live event, or that a sale brings."""
    name: str = ''
    region: int = -1
    told: list[str] = field(default_factory=list)  # the variables that the game sets


def rest(line: Line) -> list[str]:
    """All words up to the next `;`, or to the next word of the line's own."""
    found = []
    while line.left and line.left[0] not in (';', 'after', 'parts', 'stars', 'icon', 'level', 'levels', 'region', 'quests'):
        found.append(line.next())
    return found


class Stories:
    """All that the screenplays tell, in their order."""

    def __init__(self, folder: Path = STORIES):
        self.chapters: list[Chapter] = []
        self.quests: dict[str, Quest] = {}
        self.tutorials: dict[str, Tutorial] = {}
        self.events: dict[str, EventScript] = {}
        self.lessons: dict[int, list[Line]] = {}  # by level
        self.mistakes: list[str] = []
        self._region, self._script = 0, None
        for file in sorted(folder.rglob('*.story')):
            self._region, self._script = 0, None
            for number, text in enumerate(file.read_text().splitlines(), 1):
                self._try(self._read, file, number, text)
        self._join_lessons()
        for quest in self.quests.values():
            self._try(self._check, quest)
        for chapter in self.chapters:
            if chapter.quests and chapter is [other for other in self.chapters if other.region == chapter.region][-1]:
                chapter.quests[-1].is_end = True

    def _try(self, act, *arguments) -> None:
        try:
            act(*arguments)
        except Mistake as mistake:
            self.mistakes.append(str(mistake))

    def _read(self, file: Path, number: int, text: str) -> None:
        if speech := SPEECH.fullmatch(text):
            who, mood, words = speech.groups()
            self._play(Speech(Line(f'{file.name}:{number}', []), who, (mood or 'neutral').capitalize(), words.strip()))
            return
        line = line_of(file, number, text)
        if not line.left:
            return
        if line.is_indented:
            self._play(line)
            return
        self._script = None
        word = line.next()
        if not (reader := getattr(self, f'_{word}_line', None)):
            raise line.wrong(f'no line begins with "{word}"')
        reader(line)
        line.end()

    def _play(self, beat: Line | Speech) -> None:
        if not self._script:
            raise (beat.line if isinstance(beat, Speech) else beat).wrong('an indented line belongs to a quest or tutorial')
        if isinstance(beat, Speech):
            beat.check()
        self._script.beats.append(beat)

    # Lines.

    def _region_line(self, line: Line) -> None:
        self._region = int(line.number('its number'))

    def _chapter_line(self, line: Line) -> None:
        chapter = Chapter(line, int(line.number('its number')), line.next('its title'), self._region, {})
        line.clauses(dict(chest=lambda words: chapter.chest.update(items(words))))
        if not chapter.chest:
            raise line.wrong('what does its chest hold?')
        self.chapters.append(chapter)

    def _quest_line(self, line: Line) -> None:
        if not self.chapters or self.chapters[-1].region != self._region:
            raise line.wrong('it belongs to no chapter of this region')
        quest = Quest(line, id=line.next('its number'), title=line.next('its title'), task=line.next('what its row says'),
                      region=self._region, chapter=self.chapters[-1])
        line.clauses(dict(
            stars=lambda words: setattr(quest, 'stars', int(words.number())),
            after=lambda words: setattr(quest, 'after', rest(words)),
            parts=lambda words: setattr(quest, 'parts', rest(words)),
            icon=lambda words: setattr(quest, 'icon', words.next('a picture'))))
        if quest.id in self.quests:
            raise line.wrong(f'there are two quests {quest.id}')
        self.quests[quest.id] = self._script = quest
        quest.chapter.quests.append(quest)

    def _lesson_line(self, line: Line) -> None:
        """A lesson belongs to the tutorial of the level in which the player meets the piece."""
        kind, text = line.next('a kind of piece'), line.next('what is said of it')
        if kind not in meetings():
            raise line.wrong(f'no level shows the piece {kind}')
        meeting = meetings()[kind]
        self.lessons.setdefault(meeting.level, []).append(
            Line(line.place, [meeting.lifted, f'{meeting.row},{meeting.column}', text]))

    def _join_lessons(self) -> None:
        """A level has one tutorial, because only the first of a moment ever runs. Its lessons come
        first, before a tap clears away what they lift."""
        for level, beats in sorted(self.lessons.items()):
            own = next((tutorial for tutorial in self.tutorials.values()
                        if tutorial.trigger == 'Board_Load' and str(level) in (tutorial.levels or [])), None)
            if not own:
                own = Tutorial(beats[0], name=f'FTUE_Level_{level}', trigger='Board_Load', levels=[str(level)])
                self.tutorials[own.name] = own
            own.beats = beats + own.beats

    def _tutorial_line(self, line: Line) -> None:
        tutorial = Tutorial(line, name=line.next('its name'))
        line.clauses(dict(
            on=lambda words: setattr(tutorial, 'trigger', words.next('a moment')),
            region=lambda words: setattr(tutorial, 'region', int(words.number())),
            level=lambda words: setattr(tutorial, 'level', int(words.number())),
            levels=lambda words: setattr(tutorial, 'levels', rest(words)),
            quests=lambda words: setattr(tutorial, 'quests', rest(words)),
            again=lambda _: setattr(tutorial, 'runs_again', True)))
        if tutorial.name in self.tutorials:
            raise line.wrong(f'there are two tutorials {tutorial.name}')
        rival = next((other for other in self.tutorials.values() if other.moment == tutorial.moment), None)
        if rival and tutorial.trigger != 'Manual_Trigger':
            raise line.wrong(f'only the first tutorial of a moment ever runs, which is {rival.name}')
        self.tutorials[tutorial.name] = self._script = tutorial

    def _event_line(self, line: Line) -> None:
        event = EventScript(line, name=line.next('its name'))
        line.clauses({'with': lambda words: setattr(event, 'told', rest(words))})
        if event.name in self.events:
            raise line.wrong(f'there are two events {event.name}')
        self.events[event.name] = self._script = event

    # How quests refer to each other.

    def _check(self, quest: Quest) -> None:
        for id in quest.after + quest.parts:
            if id not in self.quests:
                raise quest.line.wrong(f'there is no quest {id}')
        _ = quest.shown, quest.chosen

    def opened_by(self, quest: Quest) -> list[Quest]:
        """Of a task in several parts, only the first is news."""
        return [later for later in self.quests.values()
                if quest.id in later.after and (not later.parts or later.parts[0] == later.id)]

    def roots(self, region: int) -> list[Quest]:
        return [quest for quest in self.quests.values() if quest.region == region and not quest.after]


def gift_id(item: str, count: int) -> str:
    """The bundle with which a tutorial gives something."""
    return f'TUTORIAL_GIFT_{item}_{count}'


def items(line: Line) -> dict[str, int]:
    """`HARD_CURRENCY 300 UNLIMITED_LIVES 30min`: names and numbers, times in milliseconds."""
    found = {}
    while line.left and line.left[0] != ';':
        item = line.next()
        if line.has(r'\d+min'):
            found[item] = int(line.next()[:-3]) * 60_000
        else:
            found[item] = int(line.number_or(1))
    return found


@cache
def stories() -> Stories:
    return Stories()
