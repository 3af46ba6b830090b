import { ArrowDown20Regular, ArrowUp20Regular, ChevronDown20Regular, ReOrderDotsVertical20Regular } from "@fluentui/react-icons";
import { useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { CardBox } from "../card/CardBox.tsx";
import type { RowGrip } from "../list/MovableRows.tsx";
import type { EditorEntry } from "./EditorRows.tsx";
import { hiddenFault, looks } from "./looks.ts";
import { DeleteButton, RowButton } from "./RowButton.tsx";

export type DynamicBoxEditItemProps = {
  index: number;
  fields: readonly EditorEntry[];
  title?: ReactNode;
  remove: (index: number) => void;
  move: (from: number, to: number) => void;
  isMovable?: boolean;
  /** The copy that follows the pointer: closed, so that it stays small. */
  isClone?: boolean;
  showTitleBlock?: boolean;
  additionalItemButtons?: ReactNode;
  disableTabIndexes?: boolean;
  disableFieldOperations?: boolean;
  defaultOpen?: boolean;
  children?: ReactNode;
  grip?: RowGrip;
};

const texts = "core:components.actionsMenu.buttons";

/** One entry as a card that opens and closes, with the tools that move and delete it in its title. */
export function DynamicBoxEditItem(props: DynamicBoxEditItemProps) {
  const { title, isClone = false, showTitleBlock = true, defaultOpen = !isClone, children, grip } = props;
  const [isOpen, setOpen] = useState(defaultOpen);
  const look = isClone ? looks.copy : grip?.isPlace ? looks.place : "border-line not-first:border-t";
  return (
    <li ref={grip?.ref} className={look}>
      <CardBox
        title={showTitleBlock && title}
        disableShadow
        needOpen={isOpen}
        collapseStartState={!isOpen}
        cardProps={{ className: isOpen ? "" : hiddenFault }}
        headerProps={{
          className: `px-(--box-pad)! ${isClone ? "[--box-pad:16px]" : ""}`,
          action: <BoxTools {...props} isOpen={isOpen} toggle={() => setOpen(!isOpen)} />,
        }}
        bodyProps={{ className: "px-(--box-pad)!" }}
      >
        {/* nobody can open the copy */}
        {(isOpen || !isClone) && children}
      </CardBox>
    </li>
  );
}

function BoxTools(props: DynamicBoxEditItemProps & { isOpen: boolean; toggle: () => void }) {
  const { index, fields, remove, move, isMovable = false, isOpen, toggle, disableTabIndexes, grip } = props;
  const { t } = useTranslation("core");
  const [less, more] = [t(`${texts}.expandLess`), t(`${texts}.expandMore`)];
  return (
    <div className="-mr-1.5 flex flex-none items-center">
      {props.additionalItemButtons}
      <RowButton label={isOpen ? less : more} aria-expanded={isOpen} onClick={toggle}>
        <ChevronDown20Regular className={`transition-transform ${isOpen ? "rotate-180" : ""}`} />
      </RowButton>
      {!props.disableFieldOperations && (
        <>
          <DeleteButton onDelete={() => remove(index)} />
          <RowButton
            label={more}
            tooltip={t(`${texts}.moveDown`)}
            disabled={index >= fields.length - 1}
            onClick={() => move(index, index + 1)}
          >
            <ArrowDown20Regular />
          </RowButton>
          <RowButton label={less} tooltip={t(`${texts}.moveUp`)} disabled={index === 0} onClick={() => move(index, index - 1)}>
            <ArrowUp20Regular />
          </RowButton>
          <RowButton
            ref={grip?.handleRef}
            label={t(`${texts}.drag`)}
            disabled={!isMovable}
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
