/*
 * Draws one hiring as a list item: the vacancy's name, salary and readable details, bars for the
 * steps, and a fold with the full step list. The parent owns the open state, so the card only
 * reports clicks through onToggle. An invisible button covers the upper part, and the step bars
 * and the actions menu are layered above it. The bars therefore repeat the toggle handler, while a
 * click on the menu does not reach the button.
 */
import { ChevronDownRegular } from "@fluentui/react-icons";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { HotIcon, useVacancyDetails } from "#features/vacancies/public.ts";
import { Fold } from "#kit/card/Fold.tsx";
import { nameIdOf } from "#kit/menu/nameId.ts";
import { useWasOpen } from "#kit/page/useWasOpen.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { hiringButtonId } from "../hiring/focusHiring.ts";
import { HiringActionsMenu } from "../hiring/menu/HiringActionsMenu.tsx";
import { StepBars } from "../steps/StepBars.tsx";
import type { HiringEntry } from "../store.ts";
import { useCanRead } from "../useCanRead.ts";
import { HiringSteps } from "./HiringSteps.tsx";

/**
 * The hiring must have a vacancy, because the card reads it with a non-null assertion. HiringsBox
 * keeps a single open id and derives isOpen from it.
 */
type HiringCardProps = { hiring: HiringEntry; isOpen: boolean; onToggle: () => void };

/** Returns the details of a hiring that have a value and that the user may read. */
function useHiringDetails(hiring: HiringEntry) {
  const { t } = useTranslation("candidates");
  const canRead = useCanRead();
  // The vacancy, its department, the employments, the platform and the location may all be absent,
  // hence the optional chaining below.
  const { vacancy, employments, platform, platformFee, candidateCashSalary, candidateCashCurrency, location } = hiring;
  // Returns a list of one text or an empty list, so that spreading it drops a missing value
  // without leaving a gap. The value is passed to the translation under the detail's own name:
  // "location" fills the placeholder "location". An empty string counts as missing, as does the
  // false that a failed canRead check yields.
  const detail = (name: string, value?: string | null | false, options = {}) =>
    value ? [t(`candidates:components.stepBoxVacancy.${name}`, { [name]: value, ...options })] : [];
  return [
    ...detail("department", vacancy?.department?.name),
    ...detail("employments", employments?.map(({ name }) => name).join(", ")),
    ...detail("platform", canRead("platformId") && platform?.name),
    ...detail("platformFee", canRead("platformId") && platformFee),
    ...detail("salaryExpectations", canRead("candidateCashSalary") && candidateCashSalary, { currency: candidateCashCurrency ?? "" }),
    ...detail("location", location?.name),
  ];
}

export function HiringCard({ hiring, isOpen, onToggle }: HiringCardProps) {
  const { t } = useTranslation("candidates");
  // Links the button's aria-controls to the element around the fold, which is rendered even while
  // the card is closed.
  const id = useId();
  const details = useHiringDetails(hiring);
  // isOpen drives the fold, while wasOpen decides whether the steps are mounted at all.
  const wasOpen = useWasOpen(isOpen);
  const { name, isHot } = hiring.vacancy!;
  const salary = useVacancyDetails().salary(hiring.vacancy!);
  return (
    <li className={`px-4 py-2.5 sm:px-5 ${isOpen ? "" : "hover:bg-hover"}`}>
      <div className="relative">
        <h3 className="flex items-center gap-1.5 pr-7">
          {isHot && <HotIcon />}
          <OverflowText component="span" id={nameIdOf(hiring.id)} className="font-semibold text-ink">
            {name}
          </OverflowText>
        </h3>
        <div className="text-xs text-muted">
          {salary && <p className="mb-1.5">{salary}</p>}
          {details.map((detail) => (
            <OverflowText key={detail} className="text-xs">
              {detail}
            </OverflowText>
          ))}
        </div>
        <div className="flex min-h-9 items-center gap-2">
          <div role="presentation" onClick={onToggle} className="relative z-1 min-w-0 flex-1 cursor-pointer">
            <StepBars of={hiring} />
          </div>
          <ChevronDownRegular fontSize={16} className={`flex-none text-muted transition-transform ${isOpen ? "rotate-180" : ""}`} />
        </div>
        {/* the whole card can be clicked, while its icons keep their tooltips */}
        <button
          id={hiringButtonId(hiring.id)}
          type="button"
          aria-expanded={isOpen}
          aria-controls={id}
          aria-label={`${name}: ${t(`candidates:components.vacanciesCardInfoBox.buttons.${isOpen ? "expandLess" : "expandMore"}`)}`}
          onClick={onToggle}
          className="absolute -inset-x-2 inset-y-0 rounded-md"
        />
        <div className="absolute -top-2.5 -right-3 z-1 [--menu-icon:16px] sm:-top-1.5 sm:-right-2">
          <HiringActionsMenu hiring={hiring} />
        </div>
      </div>
      <div id={id}>
        <Fold isOpen={isOpen}>{wasOpen && <HiringSteps hiring={hiring} />}</Fold>
      </div>
    </li>
  );
}
