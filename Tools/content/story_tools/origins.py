"""Notes of which line of the screenplays each part of a made file comes. Complaints about it are told there."""
import json
from pathlib import Path


class Origins:
    """`origins.json` lists for each file from which byte on it comes of which line."""

    def __init__(self, target: Path):
        self.target, self.found = target, {}

    def note(self, file: Path, parts: dict[str, str]) -> None:
        """`parts` gives the lines by the words with which their parts begin in the file."""
        made = file.read_bytes()
        self.found[str(file.relative_to(self.target))] = sorted((made.index(words.encode()), place) for words, place in parts.items())

    def write(self) -> None:
        (self.target / 'origins.json').write_text(json.dumps(self.found))
