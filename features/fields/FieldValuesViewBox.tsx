import { useMemo } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { shownValue, type FieldValuesGroup } from "./values.ts";

type Props = { fieldGroups?: FieldValuesGroup[] | null; status?: RequestStatus };

/** What somebody holds in the company's own fields: a box for each group in which there is something. */
export function FieldValuesViewBox({ fieldGroups, status }: Props) {
  const boxes = useMemo(
    () =>
      (fieldGroups ?? []).map(({ id, name, fields }) => ({
        id,
        title: name,
        list: fields.map((field) => ({ text: field.name, subtext: shownValue(field) })).filter(({ subtext }) => subtext),
      })),
    [fieldGroups],
  );
  return (
    <div className="flex flex-col gap-2 empty:hidden">
      {boxes.map(({ id, ...box }) => (
        <InfoBox key={id} {...box} status={status} />
      ))}
    </div>
  );
}
