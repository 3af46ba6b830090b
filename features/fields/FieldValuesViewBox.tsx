/*
 * Turns grouped field values into boxes of names and formatted values, for reading only.
 */
import { useMemo } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { formatValue, type FieldValuesGroup } from "./values.ts";

type Props = { fieldGroups?: FieldValuesGroup[] | null; status?: RequestStatus };

/** Shows a person's custom fields, in a box for each group with values. */
export function FieldValuesViewBox({ fieldGroups, status }: Props) {
  // Fields whose formatted value is empty are left out. The boxes are computed again only when
  // `fieldGroups` is another array.
  const boxes = useMemo(
    () =>
      (fieldGroups ?? []).map(({ id, name, fields }) => ({
        id,
        title: name,
        list: fields.map((field) => ({ text: field.name, subtext: formatValue(field) })).filter(({ subtext }) => subtext),
      })),
    [fieldGroups],
  );
  // Without groups the `div` has no children, and `empty:hidden` then removes it from the layout.
  return (
    <div className="flex flex-col gap-2 empty:hidden">
      {boxes.map(({ id, ...box }) => (
        <InfoBox key={id} {...box} status={status} />
      ))}
    </div>
  );
}
