import { useFormContext } from "react-hook-form";
import type { Scale } from "#common/scales.ts";
import { SurveysScaleInput } from "./SurveysScaleInput.tsx";

type Props = { name: string; scale?: Scale | null; "aria-labelledby"?: string };

/** Writes what is chosen into the form. It begins without a mark, also over a value that is there already. */
export function SurveysScaleInputField({ name, ...props }: Props) {
  const { setValue } = useFormContext();
  return <SurveysScaleInput {...props} onChange={(value) => setValue(name, value ?? null, { shouldDirty: true, shouldValidate: true })} />;
}
