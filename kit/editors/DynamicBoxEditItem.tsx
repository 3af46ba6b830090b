import { ArrowDown20Regular, ArrowUp20Regular, ChevronDown20Regular, ReOrderDotsVertical20Regular } from "@fluentui/react-icons";
import { useForkRef } from "@mui/material/utils";
import { memo, useState, type MouseEvent, type ReactNode, type Ref } from "react";
import { useTranslation } from "react-i18next";
import { CardFrame } from "../card/CardFrame.tsx";
import { useHasError } from "../form/useFieldState.ts";
import { useFold } from "../form/useInvalidSubmit.ts";
import type { EditorEntry } from "./EditorRows.tsx";
import { textOf } from "../text/textOf.ts";
import { dragStyles } from "./dragStyles.ts";
import { DeleteButton, preserveFocus, RowButton } from "./RowButton.tsx";
import { useNearby } from "./useNearby.ts";

export type BoxContent<T> = (field: T, index: number, isClone: boolean) => ReactNode;

type DynamicBoxEditItemProps<T> = {
  field: T;
  index: number;
  content: BoxContent<T>;
  /** Path of the entry in the form. */
  path?: string;
  title?: ReactNode;
  remove: (index: number) => void;
  move: (from: number, to: number) => void;
  isLast?: boolean;
  isAlone?: boolean;
  /** Copy that follows the pointer, always closed. */
  isClone?: boolean;
  showTitleBlock?: boolean;
  additionalItemButtons?: ReactNode;
  disableTabIndexes?: boolean;
  disableFieldOperations?: boolean;
  defaultOpen?: boolean;
  /** Renders the fields only near the viewport. Set in long lists. */
  isLazy?: boolean;
  ref?: Ref<HTMLLIElement>;
  handleRef?: Ref<HTMLButtonElement>;
  /** Whether the card is the placeholder at the drop position. */
  isPlaceholder?: boolean;
};

const texts = "core:components.actionsMenu.buttons";

/** Skips layout and painting outside the viewport. The margin leaves space for focus rings. */
const offScreen = "[content-visibility:auto] [overflow-clip-margin:8px]";
const estimatedHeight = { open: "[contain-intrinsic-height:auto_300px]", closed: "[contain-intrinsic-height:auto_45px]" };

/** Shows a red stripe next to the title of a closed card that contains an error. */
const closedClassName =
  "relative has-[.Mui-error]:before:absolute has-[.Mui-error]:before:inset-y-3 has-[.Mui-error]:before:left-[calc(var(--box-pad)-12px)] " +
  "has-[.Mui-error]:before:w-1 has-[.Mui-error]:before:rounded-sm has-[.Mui-error]:before:bg-error-line";

function BoxEditItem<T extends EditorEntry>(props: DynamicBoxEditItemProps<T>) {
  const { field, index, content, path, title, showTitleBlock = true, isLazy = false, isPlaceholder } = props;
  const { isClone = false, defaultOpen = !isClone } = props;
  const { isOpen, skipsAnimation, setOpen } = useFold(defaultOpen, path ? [path] : undefined);
  let stateClassName = "border-line not-first:border-t";
  if (isPlaceholder) stateClassName = dragStyles.placeholder;
  if (isClone) stateClassName = dragStyles.copy;
  const toggle = () => setOpen(!isOpen);
  const { ref: nearbyRef, isNear } = useNearby<HTMLLIElement>();
  const ref = useForkRef(props.ref, nearbyRef);
  return (
    <li ref={ref} className={`${stateClassName} ${isClone ? "" : `${offScreen} ${estimatedHeight[isOpen ? "open" : "closed"]}`}`}>
      <CardFrame
        title={showTitleBlock && title}
        disableShadow
        hasOwnArrow
        {...{ isOpen, skipsAnimation, toggle }}
        cardProps={{ className: isOpen ? "" : closedClassName }}
        headerProps={{
          className: `px-(--box-pad)! ${isClone ? "[--box-pad:16px]" : ""}`,
          action: <BoxTools {...props} isOpen={isOpen} toggle={toggle} />,
        }}
        bodyProps={{ className: "px-(--box-pad)!" }}
      >
        {path ? (
          // Also used in short lists, so that the fields are not mounted again when the list becomes long.
          <WhenNeeded isNear={isNear || !isLazy} path={path}>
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
 * Renders fields only near the viewport. Fields with an error or conflict render anywhere, so that the form can scroll to them. They stay
 * until they are near, because the user may correct the error before the browser reports the new scroll position.
 */
function WhenNeeded({ isNear, path, children }: { isNear: boolean; path: string; children: ReactNode }) {
  const hasError = useHasError(path);
  const [hadError, setHadError] = useState(false);
  if (hasError && !isNear && !hadError) setHadError(true);
  if (isNear && hadError) setHadError(false);
  return (isNear || hasError || hadError) && children;
}

/** Collapsible card of an entry, with tools to move and delete it. */
export const DynamicBoxEditItem = memo(BoxEditItem) as typeof BoxEditItem;

type BoxToolsProps = Omit<DynamicBoxEditItemProps<unknown>, "field" | "content"> & { isOpen: boolean; toggle: () => void };

function BoxTools(props: BoxToolsProps) {
  const { index, isLast = false, isAlone = false, remove, move, isOpen, toggle, disableTabIndexes, handleRef } = props;
  const { t } = useTranslation("core");
  const [collapseLabel, expandLabel] = [t(`${texts}.expandLess`), t(`${texts}.expandMore`)];
  const moveBy =
    (offset: number) =>
    ({ currentTarget }: MouseEvent<HTMLElement>) =>
      preserveFocus(currentTarget, () => move(index, index + offset));
  return (
    <div className="-mr-1.5 flex flex-none items-center">
      {props.additionalItemButtons}
      <RowButton label={isOpen ? collapseLabel : expandLabel} aria-expanded={isOpen} onClick={toggle} className="max-sm:w-10!">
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
