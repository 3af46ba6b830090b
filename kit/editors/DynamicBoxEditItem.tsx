import { ArrowDown20Regular, ArrowUp20Regular, ChevronDown20Regular, ReOrderDotsVertical20Regular } from "@fluentui/react-icons";
import { useForkRef } from "@mui/material/utils";
import { memo, useState, type MouseEvent, type ReactNode, type Ref } from "react";
import { useTranslation } from "react-i18next";
import { CardFrame } from "../card/CardFrame.tsx";
import { useIsWrong } from "../form/useFieldState.ts";
import { useFold } from "../form/useRefusal.ts";
import type { EditorEntry } from "./EditorRows.tsx";
import { textOf } from "../text/textOf.ts";
import { hiddenError, dragStyles } from "./looks.ts";
import { DeleteButton, preserveFocus, RowButton } from "./RowButton.tsx";
import { useNearby } from "./useNearby.ts";

export type BoxContent<T> = (field: T, index: number, isClone: boolean) => ReactNode;

type DynamicBoxEditItemProps<T> = {
  field: T;
  index: number;
  content: BoxContent<T>;
  /** Where the entry is in the form. */
  path?: string;
  title?: ReactNode;
  remove: (index: number) => void;
  move: (from: number, to: number) => void;
  isLast?: boolean;
  isAlone?: boolean;
  /** The copy that follows the pointer: closed, so that it stays small. */
  isClone?: boolean;
  showTitleBlock?: boolean;
  additionalItemButtons?: ReactNode;
  disableTabIndexes?: boolean;
  disableFieldOperations?: boolean;
  defaultOpen?: boolean;
  /** One of so many that only those near the window are drawn. */
  isOneOfMany?: boolean;
  ref?: Ref<HTMLLIElement>;
  handleRef?: Ref<HTMLButtonElement>;
  /** It marks the place where its copy would be dropped. */
  isPlace?: boolean;
};

const texts = "core:components.actionsMenu.buttons";

/** The browser lays out and paints only what is in sight; halos of fields reach over the edge. */
const offScreen = "[content-visibility:auto] [overflow-clip-margin:8px]";
const guessedHeight = { open: "[contain-intrinsic-height:auto_300px]", closed: "[contain-intrinsic-height:auto_45px]" };

function BoxEditItem<T extends EditorEntry>(props: DynamicBoxEditItemProps<T>) {
  const { field, index, content, path, title, isClone = false, showTitleBlock = true, defaultOpen = !isClone, isPlace } = props;
  const { isOneOfMany = false } = props;
  const { isOpen, isSudden, setOpen } = useFold(defaultOpen, path ? [path] : undefined);
  const look = isClone ? dragStyles.copy : isPlace ? dragStyles.place : "border-line not-first:border-t";
  const toggle = () => setOpen(!isOpen);
  const { ref: place, isNear } = useNearby<HTMLLIElement>();
  const ref = useForkRef(props.ref, place);
  return (
    <li ref={ref} className={`${look} ${isClone ? "" : `${offScreen} ${guessedHeight[isOpen ? "open" : "closed"]}`}`}>
      <CardFrame
        title={showTitleBlock && title}
        disableShadow
        hasArrow
        {...{ isOpen, isSudden, toggle }}
        cardProps={{ className: isOpen ? "" : hiddenError }}
        headerProps={{
          className: `px-(--box-pad)! ${isClone ? "[--box-pad:16px]" : ""}`,
          action: <BoxTools {...props} isOpen={isOpen} toggle={toggle} />,
        }}
        bodyProps={{ className: "px-(--box-pad)!" }}
      >
        {path ? (
          // the fields stay the same ones when the list becomes long
          <WhenNeeded isNear={isNear || !isOneOfMany} path={path}>
            {content(field, index, isClone)}
          </WhenNeeded>
        ) : (
          content(field, index, isClone)
        )}
      </CardFrame>
    </li>
  );
}

/**
 * The fields of a card near the window, and those far away in which something is wrong or has to be decided: the form looks for them on
 * the page. Whoever is led there writes at once, and the browser may tell only then that the card is near.
 */
function WhenNeeded({ isNear, path, children }: { isNear: boolean; path: string; children: ReactNode }) {
  const isWrong = useIsWrong(path);
  const [isLedTo, setLedTo] = useState(false);
  if (isLedTo ? isNear : isWrong && !isNear) setLedTo(!isLedTo);
  return (isNear || isWrong || isLedTo) && children;
}

/** One entry as a card that opens and closes, with the tools that move and delete it in its title. */
export const DynamicBoxEditItem = memo(BoxEditItem) as typeof BoxEditItem;

type BoxToolsProps = Omit<DynamicBoxEditItemProps<unknown>, "field" | "content"> & { isOpen: boolean; toggle: () => void };

function BoxTools(props: BoxToolsProps) {
  const { index, isLast = false, isAlone = false, remove, move, isOpen, toggle, disableTabIndexes, handleRef } = props;
  const { t } = useTranslation("core");
  const [less, more] = [t(`${texts}.expandLess`), t(`${texts}.expandMore`)];
  const moveBy =
    (places: number) =>
    ({ currentTarget }: MouseEvent<HTMLElement>) =>
      preserveFocus(currentTarget, () => move(index, index + places));
  return (
    <div className="-mr-1.5 flex flex-none items-center">
      {props.additionalItemButtons}
      <RowButton label={isOpen ? less : more} aria-expanded={isOpen} onClick={toggle} className="max-sm:w-10!">
        <ChevronDown20Regular className={`transition-transform ${isOpen ? "rotate-180" : ""}`} />
      </RowButton>
      {!props.disableFieldOperations && (
        <>
          <DeleteButton name={textOf(props.title)} onDelete={() => remove(index)} />
          <RowButton label={t(`${texts}.moveDown`)} disabled={isLast} onClick={moveBy(1)}>
            <ArrowDown20Regular />
          </RowButton>
          <RowButton label={t(`${texts}.moveUp`)} disabled={index === 0} onClick={moveBy(-1)}>
            <ArrowUp20Regular />
          </RowButton>
          <RowButton
            ref={handleRef}
            isHandle
            label={t(`${texts}.drag`)}
            disabled={isAlone}
            tabIndex={disableTabIndexes ? -1 : undefined}
            className="cursor-grab"
          >
            <ReOrderDotsVertical20Regular />
          </RowButton>
        </>
      )}
    </div>
  );
}
