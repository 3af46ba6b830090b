import { useFormContext } from "react-hook-form";
import { useWrongScroll } from "../form/useFieldErrorScroll.ts";
import { useIsWrong } from "../form/useFieldState.ts";
import { DynamicBoxEditFieldSelect, type FieldTypeButton } from "./DynamicBoxEditFieldSelect.tsx";

type KindChoiceProps = {
  /** Path of the type in the form. */
  name: string;
  typeButtons?: readonly FieldTypeButton[];
  columns?: number;
  /** Error message if no type is selected. */
  alert: string;
  /** Called after the selection. */
  onChoose?: (kind: string) => void;
};

/** Selection of an entry's type, which cannot be changed later because the other fields depend on it. */
export function KindChoice({ name, onChoose, ...buttons }: KindChoiceProps) {
  const { setValue } = useFormContext();
  const isMissing = useIsWrong(name);
  const scrollRef = useWrongScroll<HTMLDivElement>(isMissing);
  function choose(kind: string) {
    setValue(name, kind, { shouldDirty: true, shouldValidate: true });
    onChoose?.(kind);
  }
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditFieldSelect {...buttons} onSelect={choose} showAlert={isMissing} alertColor="error" />
    </div>
  );
}
