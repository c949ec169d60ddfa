"""Notes which line of the screenplays each part of a made file comes from, for complaints."""
import json
from pathlib import Path


class Origins:
    """`origins.json` lists, for each file, where its parts begin, in bytes, and their lines."""

    def __init__(self, target: Path):
        self.target, self.found = target, {}

    def note(self, file: Path, parts: dict[str, str]) -> None:
        """`parts` gives the line of each part, by the words with which it begins in the file."""
        made = file.read_bytes()
        self.found[str(file.relative_to(self.target))] = sorted((made.index(words.encode()), place) for words, place in parts.items())

    def write(self) -> None:
        (self.target / 'origins.json').write_text(json.dumps(self.found))
