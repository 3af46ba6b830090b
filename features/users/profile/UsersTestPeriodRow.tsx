/*
 * Renders a compact line for one employee: photo, name, position and, on request, the tags. During
 * the probation period an hourglass follows the name, with the last day of the period in its
 * tooltip. The component keeps no state; it compares the employee's dates with the company's
 * current day on each render.
 */
import { HourglassFilled } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { isOnProbation } from "#common/probation.ts";
import type { Employee } from "#core/records/employee.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { ChipList } from "#kit/list/ChipList.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";

/** Shows an employee's photo, name and position, with an icon during the probation period. */
export function UsersTestPeriodRow({ item, showTags = false }: { item?: Employee | null; showTags?: boolean }) {
  const { t } = useTranslation("users");
  const today = useCompanyToday();
  // Must stay below the hooks, since React needs the same hooks in the same order on every render,
  // with or without an employee.
  if (!item) return null;
  const { name, avatar, position, tags, testPeriod } = item;
  // The `min-w-0` classes let the flex items shrink below the width of their content, without
  // which long names would not be cut off. `!!` matters for the tags: a bare length of 0 would be
  // printed as "0".
  return (
    <div className="flex min-w-0 items-center gap-3">
      <InitialsAvatar text={name} fileId={avatar} />
      <div className="min-w-0 flex-1">
        <div className="flex items-center gap-1">
          <OverflowText component="span" className="font-semibold text-ink">
            {name}
          </OverflowText>
          {isOnProbation(item, today) && (
            <ActionIcon
              icon={HourglassFilled}
              color="orange"
              title={
                <>
                  {t("users:components.jobInfoBox.chip.testPeriod")}: <DateText value={testPeriod} />
                </>
              }
            />
          )}
        </div>
        {position && (
          <OverflowText component="span" variant="caption" className="block text-muted">
            {position.name}
          </OverflowText>
        )}
        {showTags && !!tags?.length && <ChipList list={tags} isResizing />}
      </div>
    </div>
  );
}
