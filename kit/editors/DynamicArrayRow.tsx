/*
 * Lays out one entry: its fields and the delete button side by side, and the additional content
 * below them at full width. It removes nothing itself but reports its current index, so the parent
 * must pass new indexes after a removal.
 */
import type { ReactNode } from "react";
import { DeleteButton } from "./RowButton.tsx";

export type RowContent = (row: { index: number }) => ReactNode;

type DynamicArrayRowProps = {
  index: number;
  content: RowContent;
  /** Rendered below the fields. */
  additionalContent?: RowContent;
  removeText?: string;
  removeButtonClassName?: string;
  /**
   * A gap class given here also changes the space before the delete button, because the inner row
   * inherits its gap.
   */
  className?: string;
  onRemove: (index: number) => void;
};

/** Fields of an entry with a delete button, which is next to the first label on phones. */
export function DynamicArrayRow(props: DynamicArrayRowProps) {
  const { index, content, additionalContent, removeText, removeButtonClassName = "", className = "", onRemove } = props;
  return (
    <div className={`relative flex flex-col gap-3 ${className}`}>
      <div className="flex items-start gap-[inherit]">
        <div className="min-w-0 flex-1 max-sm:pt-1">{content({ index })}</div>
        <DeleteButton
          label={removeText}
          className={`max-sm:absolute max-sm:-top-1.5 max-sm:-right-1.5 max-sm:h-8! ${removeButtonClassName}`}
          onDelete={() => onRemove(index)}
        />
      </div>
      {additionalContent?.({ index })}
    </div>
  );
}
