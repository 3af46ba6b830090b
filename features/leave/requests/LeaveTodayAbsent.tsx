/*
 * Shows a dashboard widget with the people who are absent today. `LeaveTodayAbsent` chooses by
 * mode: "mock" builds sample absences without a request, while the other modes load a list through
 * `useAbsent`. Both ways end in `Frame`, which gives the list to `WidgetList` and draws an absence
 * with `Row` and its tooltip with `Dates`. The company's current day serves as the key of the
 * loading component, so a new day starts a new load.
 */
import type { Id } from "#common/api.ts";
import { addDays } from "#common/calendarDays.ts";
import { leaveRequest, type LeaveRequest } from "#common/records/leaveRequest.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { declareList } from "#core/entity/lists.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { WidgetList } from "#features/dashboard/public.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { useToday, useUrlOfPerson } from "#features/users/public.ts";
import { ChipText } from "#kit/list/ChipText.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { LeaveTypeIcon } from "../LeaveType.tsx";
import { leaveAmountOf } from "../leaveAmount.ts";

const texts = "leave:widgets.todayAbsent";

/** Loads today's absences for a widget. Without its id, loads a preview for a widget that is being edited. */
const useAbsent = declareList({
  key: "leave.absent",
  record: leaveRequest,
  relations: ["user.position", "policy.type"],
  requestRelations: [],
  // An empty id is falsy and leads to the preview path. For the id "7" the path ends in "absent",
  // "7".
  path: (widget) => ["leave", "request", "widgets", ...(widget ? ["absent", widget] : ["absent-preview"])],
});

/**
 * Names only the fields that the widget draws, so that `Sample` can build entries without a
 * complete leave request.
 */
type Absence = Pick<LeaveRequest, "id" | "startDate" | "endDate" | "value"> & {
  user?: { id: Id; name: string; readonly?: boolean; avatar?: Id | null; position?: { name: string } | null } | null;
  policy?: { type?: { name: string; icon?: string | null } | null } | null;
};
type WidgetProps = { id: Id; mode: "mock" | "edit" | "view"; name?: string };

/**
 * These objects take the place of a policy's type: `icon` goes to `LeaveTypeIcon` and `name` is
 * shown untranslated.
 */
const samples = [
  { icon: "localHospital", name: "Hospital" },
  { icon: "flight", name: "Vacation" },
  { icon: "selfImprovement", name: "Time off" },
];

export function LeaveTodayAbsent(props: WidgetProps) {
  // windows stay open overnight, and the company's day can begin after the user's, on which `WidgetList` reloads
  const companyToday = useCompanyToday();
  // A changed `key` makes React drop the old `Absent` and mount a new one, whose `autoload` then
  // requests the list again.
  return props.mode === "mock" ? <Sample {...props} /> : <Absent key={companyToday} {...props} />;
}

/**
 * Passes no status and no reload function, since nothing is loaded.
 */
function Sample(props: WidgetProps) {
  const translate = useMenuText();
  const today = useToday();
  // The first sample gets id "1", the user number 1 and a period from today to tomorrow. Its null
  // `value` gives a gray chip and a tooltip without a duration.
  const list = samples.map((type, index): Absence => {
    const [id, name] = [String(index + 1), translate(`${texts}.mockUser`, { number: index + 1 })];
    return { id, startDate: today, endDate: addDays(today, 1), value: null, user: { id, name }, policy: { type } };
  });
  return <Frame {...props} list={list} />;
}

function Absent(props: WidgetProps) {
  // Only "view" passes the widget's id. In "edit" the list is "", which selects the preview path
  // in `useAbsent`.
  const { id, mode } = props;
  // `background`: an error does not replace the page
  const { list, status, load } = useAbsent({ list: mode === "view" ? id : "", autoload: true, background: true });
  return <Frame {...props} list={list} status={status} onReload={load} />;
}

/**
 * `loaded` keeps what is left after `mode` and `name` are taken out, including the list, status
 * and reload function. Rows link to a person only in "view"; otherwise `to` is false.
 */
function Frame({ mode, name, ...loaded }: WidgetProps & { list: Absence[]; status?: RequestStatus; onReload?: () => void }) {
  const translate = useMenuText();
  const urlOf = useUrlOfPerson();
  return (
    <WidgetList
      title={name || translate(`${texts}.title`)}
      {...loaded}
      keyOf={({ id }) => id}
      to={mode === "view" && (({ user }) => urlOf(user))}
      render={(absence) => <Row {...absence} />}
      tooltipOf={(absence) => <Dates {...absence} />}
      empty={translate(`${texts}.empty`)}
    />
  );
}

/**
 * A one-day absence shows its date once, a longer one shows both ends. The duration appears only
 * for a truthy `value`, so the 0 passed as `daysCount` is never the sole amount.
 */
const Dates = ({ startDate, endDate, value }: Absence) => (
  <>
    {endDate !== startDate && (
      <>
        <DateText value={startDate} /> -{" "}
      </>
    )}
    <DateText value={endDate} />
    {!!value && (
      <>
        , <DurationText {...leaveAmountOf({ value, daysCount: 0 })} disableFloor />
      </>
    )}
  </>
);

/**
 * An amber chip marks an absence with a `value`, a gray one an absence without. On narrow screens
 * the type's name is hidden visually but stays available to screen readers.
 */
function Row({ user, policy, value }: Absence) {
  const type = policy?.type;
  return (
    <>
      <InitialsAvatar text={user?.name} fileId={user?.avatar} />
      <span className="min-w-0 flex-1">
        <OverflowText component="span" className="block font-semibold text-ink">
          {user?.name}
        </OverflowText>
        {user?.position && (
          <OverflowText component="span" className="block text-xs text-muted">
            {user.position.name}
          </OverflowText>
        )}
      </span>
      <ChipText
        className="m-0.5"
        bgColor={value ? "amber" : "gray"}
        label={
          <span className="flex items-center gap-1">
            <LeaveTypeIcon {...type} />
            <span className="max-lg:sr-only">{type?.name}</span>
          </span>
        }
      />
    </>
  );
}
