import Switch from "@mui/material/Switch";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { isWanted, type NoticeDeclaration } from "#common/notice.ts";
import type { NotificationSetting } from "#common/records/notification.ts";
import type { Id } from "#common/api.ts";
import { useAuth, useCan } from "#core/session/useAuth.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { PartFailed } from "#kit/feedback/PartFailed.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { allNotices, featureOf, noticeIcon } from "./noticeParts.tsx";
import { useSwitches } from "./settings.ts";

type SwitchesProps = {
  /** The switches that somebody has touched. */
  settings: readonly Pick<NotificationSetting, "type" | "state">[];
  onChange: (type: string, state: boolean) => void;
};

const byFeature = Map.groupBy(allNotices, featureOf);

/** Of what somebody wants to be told, as it is stored: one's own switches, or those of somebody else. */
export function NotificationSettingsSwitches({ userId }: { userId?: Id }) {
  const { id } = useAuth();
  const { settings, status, load, onChange } = useSwitches(userId ?? id!, !userId);
  if (!settings) return status === "error" ? <PartFailed retry={load} /> : <Spinner className="mx-auto my-20 block!" />;
  return <NoticeSwitches settings={settings} onChange={onChange} />;
}

/** A card for each feature, and a switch for each of its notices. */
export const NoticeSwitches = (props: SwitchesProps) => (
  <div className="-mb-2 gap-2 lg:columns-2 *:mb-2 *:break-inside-avoid">
    {[...byFeature].map(([feature, declared]) => (
      <FeatureSwitches key={feature} {...props} feature={feature} declared={declared} />
    ))}
  </div>
);

function FeatureSwitches({ feature, declared, ...rest }: SwitchesProps & { feature: string; declared: NoticeDeclaration[] }) {
  const { t } = useTranslation(feature);
  return (
    <CardBox title={t(`${feature}:notices.title`)} disablePadding disableGap>
      {declared.map((notice) => (
        <NoticeSwitch key={notice.type} notice={notice} {...rest} />
      ))}
    </CardBox>
  );
}

function NoticeSwitch({ notice, settings, onChange }: SwitchesProps & { notice: NoticeDeclaration }) {
  const { t } = useTranslation(featureOf(notice));
  const mayWrite = useCan()("profile.settings.notifications.write");
  const id = useId();
  return (
    <div
      className={`flex items-center gap-3 border-b border-line-soft px-5 py-2 last:border-transparent ${mayWrite ? "" : "cursor-not-allowed"}`}
    >
      {noticeIcon(notice)}
      <div className="min-w-0 flex-1 leading-4">
        <b id={id} className="block font-semibold text-ink">
          {t(`${notice.words}.wish`)}
        </b>
        <span className="text-xs text-muted">{t(`${notice.words}.about`)}</span>
      </div>
      <Switch
        checked={isWanted(notice, settings)}
        disabled={!mayWrite}
        onChange={(_, state) => onChange(notice.type, state)}
        slotProps={{ input: { "aria-labelledby": id } }}
      />
    </div>
  );
}
