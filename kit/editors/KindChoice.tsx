import { useFormContext } from "react-hook-form";
import { useWrongScroll } from "../form/useFieldErrorScroll.ts";
import { useIsWrong } from "../form/useFieldState.ts";
import { DynamicBoxEditFieldSelect, type FieldTypeButton } from "./DynamicBoxEditFieldSelect.tsx";

type KindChoiceProps = {
  /** Where the form holds the kind. */
  name: string;
  typeButtons?: readonly FieldTypeButton[];
  columns?: number;
  /** Says that nothing is chosen yet, once somebody wants to save. */
  alert: string;
  /** Follows the choice. */
  onChoose?: (kind: string) => void;
};

/** What kind an entry is of is asked first, and then stays, since the rest of it hangs on that. */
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
