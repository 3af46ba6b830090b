/*
 * Renders a titled sublist with the vacancy, department and progress of each hiring, oldest first.
 * It reads `linkedVacancies` directly, so unlike the table cell it does not pick out active
 * hirings or merge equal names.
 */
import { useTranslation } from "react-i18next";
import { SublistWrapper } from "#kit/card/SublistWrapper.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { StepBars } from "../steps/StepBars.tsx";
import type { CandidateEntry } from "../store.ts";

/** Lists all hirings of a candidate on a phone. Because of `data-own`, clicks on the list do not open the candidate. */
export function HiringsFold({ of: { linkedVacancies } }: { of: CandidateEntry }) {
  const { t } = useTranslation("candidates");
  // A missing list and an empty one both render nothing, so the card shows no heading without
  // content.
  if (!linkedVacancies?.length) return null;
  // The negative right margin widens the fold and `pr-4` on the list gives the same space back to
  // the text, so change them together. `toSorted` copies the array, which leaves the candidate's
  // own data in its order.
  return (
    <div role="presentation" data-own className="-mr-4">
      <SublistWrapper title={<span className="text-xs">{t("candidates:components.vacanciesCardInfoBox.title")}</span>}>
        <ul className="flex flex-col gap-2 pr-4 pb-2 text-xs">
          {linkedVacancies
            .toSorted((a, b) => a.createdAt.localeCompare(b.createdAt))
            .map((hiring) => (
              <li key={hiring.id}>
                <OverflowText className="text-xs text-ink">{hiring.vacancy?.name ?? "-"}</OverflowText>
                <OverflowText className="text-xs text-muted">{hiring.vacancy?.department?.name}</OverflowText>
                <StepBars of={hiring} className="mt-1" />
              </li>
            ))}
        </ul>
      </SublistWrapper>
    </div>
  );
}
