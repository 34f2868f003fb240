import { useRef, useState, type ReactElement } from 'react';
import { Animated, View } from 'react-native';

export interface Drag {
  /** Call it for a long press on the row. */
  startDrag: () => void;
  /** Call it when any press on the row ends. */
  endPress: () => void;
  isDragged: boolean;
}

interface DragRowsProps<Row> {
  rows: readonly Row[];
  idOf: (row: Row) => string;
  renderRow: (row: Row, drag: Drag) => ReactElement;
  /** Called when a drag starts or ends. The surrounding scroll view mustn't scroll in between. */
  onDragging: (isDragging: boolean) => void;
  onMove: (from: number, to: number) => void;
}

/** Rows of equal height that can be reordered by dragging. */
export function DragRows<Row>({ rows, idOf, renderRow, onDragging, onMove }: DragRowsProps<Row>) {
  const [drag, setDrag] = useState<{ from: number; to: number }>();
  const [height, setHeight] = useState(1);
  const [shift] = useState(() => new Animated.Value(0));
  /** The `pageY` at which the drag has started; `undefined` until the finger moves. */
  const start = useRef<number>(undefined);

  const end = () => {
    start.current = undefined;
    setDrag(undefined);
    shift.setValue(0);
    onDragging(false);
  };
  const follow = (y: number) => {
    if (!drag || start.current === undefined) return;
    const distance = y - start.current;
    const to = Math.min(rows.length - 1, Math.max(0, drag.from + Math.round(distance / height)));
    shift.setValue(distance);
    if (to !== drag.to) setDrag({ ...drag, to });
  };
  const drop = () => {
    end();
    if (drag && drag.to !== drag.from) onMove(drag.from, drag.to);
  };
  /** How far a row moves to make room for the dragged one. */
  const roomAt = (place: number) => {
    if (!drag) return 0;
    if (place > drag.from && place <= drag.to) return -height;
    return place < drag.from && place >= drag.to ? height : 0;
  };

  return (
    <View
      onMoveShouldSetResponderCapture={() => !!drag}
      onResponderGrant={({ nativeEvent }) => void (start.current = nativeEvent.pageY)}
      onResponderTerminationRequest={() => false}
      onResponderMove={({ nativeEvent }) => follow(nativeEvent.pageY)}
      onResponderRelease={drop}
      onResponderTerminate={end}
    >
      {rows.map((row, place) => (
        <DraggedRow
          key={idOf(row)}
          row={row}
          renderRow={renderRow}
          isDragged={drag?.from === place}
          shift={drag?.from === place ? shift : roomAt(place)}
          onHeight={setHeight}
          startDrag={() => {
            setDrag({ from: place, to: place });
            onDragging(true);
          }}
          // A press also ends when the finger starts to move. In that case the drag continues.
          endPress={() => setTimeout(() => drag && start.current === undefined && end())}
        />
      ))}
    </View>
  );
}

interface DraggedRowProps<Row> extends Pick<DragRowsProps<Row>, 'renderRow'>, Drag {
  row: Row;
  shift: Animated.Value | number;
  onHeight: (height: number) => void;
}

const DraggedRow = <Row,>({ row, renderRow, shift, onHeight, ...drag }: DraggedRowProps<Row>) => (
  <Animated.View
    onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
    style={{ zIndex: drag.isDragged ? 1 : 0, transform: [{ translateY: shift }] }}
  >
    {renderRow(row, drag)}
  </Animated.View>
);
