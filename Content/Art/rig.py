"""Joints of a figure in the form that the skeletal player reads."""


def rig(name, joints, order, origin, unit=1):
    """Parts in drawing order, each placed from its parent's joint, y up. Joints are part: (point, parent).

    `origin` is where a figure without a parent joint stands: the middle between its feet.
    """
    parts = []
    for depth, part in enumerate(order):
        (x, y), parent = joints[part]
        from_x, from_y = joints[parent][0] if parent else origin
        parts.append(dict(name=part, parent=parent, sprite=f'{name}_{part}', order=10 * depth,
                          position=[round((x - from_x) / unit, 4), round((from_y - y) / unit, 4)]))
    return dict(parts=parts)
