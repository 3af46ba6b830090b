import { ReOrderDotsVertical20Regular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { RowGrip } from "../list/MovableRows.tsx";
import { looks } from "./looks.ts";
import { DeleteButton, RowButton } from "./RowButton.tsx";

type DynamicOptionRowProps = {
  index: number;
  /** The copy that follows the pointer. */
  isClone?: boolean;
  isMovable?: boolean;
  isDeletable?: boolean;
  remove: (index: number) => void;
  removeButtonClassName?: string;
  moveButtonClassName?: string;
  className?: string;
  children?: ReactNode;
  grip?: RowGrip;
};

/** One option: what moves it, what it holds, what deletes it. On phones the two buttons stand above the rest. */
export function DynamicOptionRow(props: DynamicOptionRowProps) {
  const { index, isClone = false, isMovable = false, isDeletable = false, remove, className = "", children, grip } = props;
  const { removeButtonClassName = "", moveButtonClassName = "" } = props;
  const { t } = useTranslation("core");
  const look = isClone
    ? `${looks.copy} -m-2 p-2`
    : `max-sm:not-first:border-t max-sm:not-first:mt-3 max-sm:not-first:pt-3 sm:not-first:mt-2 ${grip?.isPlace ? looks.place : ""}`;
  return (
    <li ref={grip?.ref} className={`relative flex flex-wrap items-start gap-2 border-line ${look} ${className}`}>
      {/* without a handle the whole row could be dragged, so one that stays has a hidden one */}
      <RowButton
        ref={grip?.handleRef}
        label={t("core:components.actionsMenu.buttons.drag")}
        hidden={!isMovable}
        className={`${isMovable ? "" : "hidden!"} ${isClone ? "cursor-grabbing" : "cursor-grab"} ${moveButtonClassName}`}
      >
        <ReOrderDotsVertical20Regular />
      </RowButton>
      <div className="min-w-0 flex-1 max-sm:order-1 max-sm:basis-full">{children}</div>
      {isDeletable && <DeleteButton className={`max-sm:ml-auto ${removeButtonClassName}`} onDelete={() => remove(index)} />}
    </li>
  );
}
