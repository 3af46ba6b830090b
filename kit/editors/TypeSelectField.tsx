import { useFormContext } from "react-hook-form";
import { useErrorScroll } from "../form/useFieldErrorScroll.ts";
import { useHasError } from "../form/useFieldState.ts";
import { DynamicBoxEditFieldSelect, type FieldTypeButton } from "./DynamicBoxEditFieldSelect.tsx";

type TypeSelectFieldProps = {
  /** Path of the type in the form. */
  name: string;
  typeButtons?: readonly FieldTypeButton[];
  columns?: number;
  /** Error message if no type is selected. */
  alert: string;
  /** Called after the selection. */
  onSelect?: (type: string) => void;
};

/** Selection of an entry's type, which cannot be changed later because the other fields depend on it. */
export function TypeSelectField({ name, onSelect, ...buttons }: TypeSelectFieldProps) {
  const { setValue } = useFormContext();
  const isMissing = useHasError(name);
  const scrollRef = useErrorScroll<HTMLDivElement>(isMissing);
  function selectType(type: string) {
    setValue(name, type, { shouldDirty: true, shouldValidate: true });
    onSelect?.(type);
  }
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditFieldSelect {...buttons} onSelect={selectType} showAlert={isMissing} alertColor="error" />
    </div>
  );
}
