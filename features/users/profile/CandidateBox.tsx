/*
 * Links an employee to the candidate record they came from. The outer component renders nothing
 * without a candidate, so the inner one, which holds the hooks and the request, always has an id.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { Employee } from "#core/records/employee.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useCandidateById } from "#features/candidates/public.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";

type CandidateBoxProps = { item: Employee; returnTo: string; returnToTitle: string };

/** Shows the candidate from whom the employee was hired, with the last vacancy. */
export const CandidateBox = ({ item, ...returnState }: CandidateBoxProps) =>
  item.candidate && <FormerCandidate id={item.candidate.id} employee={item} {...returnState} />;

function FormerCandidate({ id, employee, ...returnState }: { id: string; employee: Employee } & Omit<CandidateBoxProps, "item">) {
  const { t } = useTranslation("users");
  const canReadOtherOffices = useCan()("users.location.other.read");
  const { item, load } = useCandidateById(id);
  // Loads again when the id changes; `void` keeps the promise from being returned as a cleanup
  // function.
  useEffect(() => void load(), [id, load]);
  const hirings = item?.linkedVacancies;
  // Nothing is shown until the vacancies are there. This return must stay below the hooks.
  if (!hirings) return null;
  // Newest first; `toSorted` copies, so the loaded record keeps its order. An empty list leaves
  // `lastHiring` undefined.
  const [lastHiring] = hirings.toSorted((a, b) => b.createdAt.localeCompare(a.createdAt));
  // A missing location becomes null on both sides, so two missing ones count as the same office.
  const isForOtherOffice = (lastHiring?.location?.id ?? null) !== (employee.location?.id ?? null);
  if (isForOtherOffice && !canReadOtherOffices) return null;
  return (
    <InfoBox
      title={t("users:components.candidateBox.title")}
      listClassName="grid-cols-1"
      list={[
        {
          icon: <InitialsAvatar text={item.name} fileId={item.avatar} />,
          text: item.name,
          subtext: lastHiring?.vacancy?.name,
          to: `/candidates/${id}`,
          ...returnState,
        },
      ]}
    />
  );
}
