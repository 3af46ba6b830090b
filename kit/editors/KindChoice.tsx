import { useFormContext } from "react-hook-form";
import { useFieldMessage } from "../form/useField.ts";
import { useWrongScroll } from "../form/useFieldErrorScroll.ts";
import { useFieldState } from "../form/useFieldState.ts";
import { DynamicBoxEditFieldSelect, type FieldTypeButton } from "./DynamicBoxEditFieldSelect.tsx";

type KindChoiceProps = {
  /** Where the form holds the kind. */
  name: string;
  typeButtons: readonly FieldTypeButton[];
  xl?: number;
  /** Follows the choice. */
  onChoose?: (kind: string) => void;
};

/** What kind an entry is of is asked first, and then stays, since the rest of it hangs on that. */
export function KindChoice({ name, onChoose, ...buttons }: KindChoiceProps) {
  const { setValue } = useFormContext();
  const { error } = useFieldState(name);
  const say = useFieldMessage();
  const scrollRef = useWrongScroll<HTMLDivElement>(!!error);
  function choose(kind: string) {
    setValue(name, kind, { shouldDirty: true, shouldValidate: true });
    onChoose?.(kind);
  }
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditFieldSelect {...buttons} onSelect={choose} showAlert={!!error} alertColor="error" alert={say(error)} />
    </div>
  );
}
