"""Reads lines word by word. Mistakes name file and line."""
import re
from dataclasses import dataclass
from pathlib import Path
from typing import Callable, Iterator, NamedTuple

WORD = re.compile(r'"([^"]*)"|(;)|([^\s;"]+)')
NUMBER = r'-?(?:\d+\.?\d*|\.\d+)'
POINT = re.compile(f'({NUMBER}),({NUMBER})')
SIZE = re.compile(f'({NUMBER})x({NUMBER})')


class Point(NamedTuple):
    x: float
    y: float

    def __add__(self, other):
        return Point(self.x + other[0], self.y + other[1])

    def __sub__(self, other):
        return Point(self.x - other[0], self.y - other[1])

    def __mul__(self, by: float):
        return Point(self.x * by, self.y * by)

    def __str__(self):
        return f'{self.x:g},{self.y:g}'


class Mistake(ValueError):
    """What is wrong in a description, and where."""


@dataclass
class Line:
    place: str  # file and number of the line
    left: list[str]
    is_indented: bool = False

    def wrong(self, problem: str) -> Mistake:
        return Mistake(f'{self.place}: {problem}')

    def next(self, wanted: str = 'something more') -> str:
        if not self.left:
            raise self.wrong(f'{wanted} is missing at the end')
        return self.left.pop(0)

    def has(self, pattern: re.Pattern | str) -> bool:
        return bool(self.left) and bool(re.fullmatch(pattern, self.left[0]))

    def take(self, word: str) -> bool:
        """Whether this is the next word. If so, takes it."""
        return self.has(re.escape(word)) and bool(self.next())

    def _read(self, pattern: re.Pattern | str, wanted: str) -> re.Match:
        word = self.next(wanted)
        if found := re.fullmatch(pattern, word):
            return found
        raise self.wrong(f'{wanted} is wanted, not "{word}"')

    def number(self, wanted: str = 'a number') -> float:
        return float(self._read(NUMBER, wanted)[0])

    def number_or(self, default: float) -> float:
        return self.number() if self.has(NUMBER) else default

    def point(self, wanted: str = 'a place like 3,4.5') -> Point:
        return Point(*map(float, self._read(POINT, wanted).groups()))

    def size(self) -> tuple[float, float]:
        width, depth = self._read(SIZE, 'a size like 3x2').groups()
        return float(width), float(depth)

    def points(self, least: int = 1) -> list[Point]:
        found = []
        while self.has(POINT):
            found.append(self.point())
        if len(found) < least:
            raise self.wrong(f'{least} places are wanted, not {len(found)}' if least > 1 else 'a place is wanted')
        return found

    def clauses(self, known: dict[str, Callable[['Line'], None]]) -> None:
        """Reads the rest of the line. Each known word has a function that takes what follows it."""
        while self.left:
            word = self.next()
            if word != ';':
                if word not in known:
                    raise self.wrong(f'"{word}" is not known here')
                known[word](self)

    def end(self) -> None:
        if self.left:
            raise self.wrong(f'"{self.left[0]}" is too much')


def line_of(file: Path, number: int, text: str) -> Line:
    """A line without its comment. A `#` that begins a word begins one, unless it is a colour."""
    text = re.sub(r'(^|\s)#(?![0-9A-Fa-f]{6}\b).*', '', text)
    words = [next(part for part in found.groups() if part is not None) for found in WORD.finditer(text)]
    return Line(f'{file.name}:{number}', words, text[:1].isspace())


def lines(file: Path) -> Iterator[Line]:
    """All lines with words."""
    for number, text in enumerate(file.read_text().splitlines(), 1):
        line = line_of(file, number, text)
        if line.left:
            yield line
