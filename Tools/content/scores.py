"""Writes out the short forms of scores: figures over chords, and voices that repeat another one."""
import re


def figure(words: str, chords: dict[str, list[str]]) -> str:
    """`.h2 z.i : F Dm*2` plays the figure in a bar of F and two of Dm; h, i, j ... are a chord's notes from below."""
    notes, bars = words.split(':')

    def play(chord: str) -> str:
        return re.sub('[h-l]', lambda letter: chords[chord]['hijkl'.index(letter[0])], notes.strip())
    line = ''
    for name, _, times in (bar.partition('*') for bar in bars.split()):
        line += (' '.join(map(play, name.split('+'))) + ' | ') * int(times or 1)
    return line


def write_out(text: str) -> str:
    chords: dict[str, list[str]] = {}
    played: dict[str, list[str]] = {}
    lines, voice = [], []
    for line in text.splitlines():
        word, _, rest = line.partition(' ')
        if word == '%%chord':
            name, *chords[name] = rest.split()
        elif word == '%%like':
            lines += played[rest]
        else:
            if word.startswith('V:'):
                voice = played[word[2:]] = []
            elif word == '%%figure':
                line = figure(rest, chords)
            if not line.startswith(('V:', '%%')):
                voice.append(line)
            lines.append(line)
    return '\n'.join(lines) + '\n'
