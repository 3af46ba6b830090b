/*
 * Renders one card per feature with a switch for each of its notices, and keeps no state of its
 * own. The settings and the change callback come in from the caller and are passed down unchanged
 * to every switch. A switch gets its position from isWanted, which receives the notice together
 * with the settings, and a click only reports type and new state upwards. The position therefore
 * moves once the caller passes changed settings.
 */
import Switch from "@mui/material/Switch";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { isWanted, type NoticeDeclaration } from "#common/notice.ts";
import type { NotificationSetting } from "#common/records/notification.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { allNotices, featureOf, noticeIcon } from "./noticeParts.tsx";

type PanelProps = {
  /** The switches that somebody has touched. */
  settings: readonly Pick<NotificationSetting, "type" | "state">[];
  onChange: (type: string, state: boolean) => void;
};

/**
 * Grouped once when the module loads. A Map keeps insertion order, so the cards follow the order
 * in which features first occur in the list.
 */
const byFeature = Map.groupBy(allNotices, featureOf);

/** Of what somebody wants to be told: a card for each feature, a switch for each of its notices. */
export const NotificationSettingsPanel = (props: PanelProps) =>
  [...byFeature].map(([feature, declared]) => <FeatureSwitches key={feature} {...props} feature={feature} declared={declared} />);

function FeatureSwitches({ feature, declared, ...rest }: PanelProps & { feature: string; declared: NoticeDeclaration[] }) {
  const { t } = useTranslation(feature);
  return (
    <CardBox title={t(`${feature}:notices.title`)}>
      {declared.map((notice) => (
        <NoticeSwitch key={notice.type} notice={notice} {...rest} />
      ))}
    </CardBox>
  );
}

function NoticeSwitch({ notice, settings, onChange }: PanelProps & { notice: NoticeDeclaration }) {
  const { t } = useTranslation(featureOf(notice));
  const mayWrite = useCan()("profile.settings.notifications.write");
  // Gives each row its own id, so that the switch is labelled by the title beside it even with
  // many rows on the page.
  const id = useId();
  return (
    <div className={`flex items-center gap-3 ${mayWrite ? "" : "cursor-not-allowed"}`}>
      {noticeIcon(notice)}
      <div className="min-w-0 flex-1">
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
