/*
 * Renders the dashboard widget with the user's leave balances. In "mock" mode fixed samples go
 * straight to the frame and nothing is requested; in the other modes the balances are loaded,
 * sorted and passed on with their status and a way to reload. Both routes end in the same frame,
 * so samples and real data look alike.
 */
import Button from "@mui/material/Button";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import { declareList } from "#core/entity/lists.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { WidgetList } from "#features/dashboard/public.ts";
import { leaveIconOf } from "#features/leave/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";

const texts = "profile:widgets.availableDays";

/** Loads the user's leave balances for a widget, or a preview while the dashboard is edited. */
const useAvailableDays = declareList({
  key: "profile.availableDays",
  record: leaveBalance,
  relations: ["policy.type"],
  requestRelations: [],
  // A widget id of "7" gives profile/widget/available-days/7; without an id the path ends in
  // available-days-preview.
  path: (widget) => ["profile", "widget", ...(widget ? ["available-days", widget] : ["available-days-preview"])],
});

/**
 * Both `policy` and its `type` may be missing or null, so readers need optional chaining at each
 * level.
 */
type Balance = { id: Id; daysCount: number; policy?: { type?: { name: string; icon?: string | null } | null } | null };
type WidgetProps = { id: Id; mode: "mock" | "edit" | "view"; name?: string };

const sample = (id: string, daysCount: number, icon: string, name: string): Balance => ({
  id,
  daysCount,
  policy: { type: { icon, name } },
});
const samples = [
  sample("1", 10, "flight", "Vacation"),
  sample("2", 5, "localHospital", "Hospital"),
  sample("3", 3, "selfImprovement", "Time off"),
];

/** Shows the user's remaining days off, with a link to request leave. */
export function AvailableDaysWidget(props: WidgetProps) {
  // Choosing between components, rather than inside one, keeps the loading hook out of "mock" mode
  // without calling a hook conditionally.
  return props.mode === "mock" ? <Frame {...props} list={samples} /> : <OwnBalances {...props} />;
}

function OwnBalances(props: WidgetProps) {
  const { id, mode } = props;
  // `background`: an error does not replace the page
  const { list, status, load } = useAvailableDays({ list: mode === "view" ? id : "", autoload: true, background: true });
  // `toSorted` returns a copy, so the loaded list keeps its order. The dates are compared as text,
  // which requires a format that sorts by time: "2024-05-02" comes before "2024-05-01".
  const newestFirst = list.toSorted((one, other) => other.createdAt.localeCompare(one.createdAt));
  return <Frame {...props} list={newestFirst} status={status} onReload={load} />;
}

/**
 * Status and reload are optional because samples have neither.
 */
type FrameProps = WidgetProps & { list: Balance[]; status?: RequestStatus; onReload?: () => void };

function Frame({ mode, name, list, status, onReload }: FrameProps) {
  const translate = useMenuText();
  // `as const` keeps "outlined" a literal type, which the `variant` of the button requires. Only
  // "view" mode turns the button into a link, so a click while editing does not leave the
  // dashboard.
  const buttonProps = { variant: "outlined", fullWidth: true, children: translate(`${texts}.buttons.addRequest`) } as const;
  return (
    <WidgetList
      title={name ?? translate(`${texts}.title`)}
      list={list}
      keyOf={({ id }) => id}
      render={({ daysCount, policy }) => (
        <>
          <ActionIcon icon={leaveIconOf(policy?.type)} />
          <OverflowText component="span" className="min-w-0 flex-1 font-semibold text-ink">
            {translate(`${texts}.text`, { policyName: policy?.type?.name ?? "" })}
          </OverflowText>
          <span className="flex-none text-muted">
            <DurationText days={daysCount} disableFloor />
          </span>
        </>
      )}
      status={status}
      onReload={onReload}
      empty={translate(`${texts}.empty`)}
      footer={
        list.length > 0 && (
          <div className="flex-none border-t border-line-soft px-4 py-3">
            {mode === "view" ? <Button {...buttonProps} component={Link} to="/leave/new" /> : <Button {...buttonProps} />}
          </div>
        )
      }
    />
  );
}
