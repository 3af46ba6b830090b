/*
 * Renders a card with one switch per kind of notice. The switches hold no state: each looks up its
 * own type in the shared `settings`, and changes only show once the parent passes new ones. All
 * rows share the icon, which reaches them with the remaining props.
 */
import Switch from "@mui/material/Switch";
import { useId } from "react";
import type { NotificationSetting } from "#common/records/notification.ts";
import type { IconComponent } from "#core/feature.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CardBox } from "../card/CardBox.tsx";

export type NoticeSettingsProps = {
  settings: Pick<NotificationSetting, "type" | "state">[];
  /** Gets the state that the switch shows; whoever saves turns it round. */
  onChange: (type: string, state: boolean) => void;
};
type Kind = { type: string; name: string; explanation: string };

/** Of which kinds of notices somebody wants to be told. One that was never chosen is off. */
export const NoticeSwitches = ({ title, kinds, ...rest }: NoticeSettingsProps & { title: string; icon: IconComponent; kinds: Kind[] }) => (
  <CardBox title={title}>
    {kinds.map((kind) => (
      <NoticeSwitch key={kind.type} {...kind} {...rest} />
    ))}
  </CardBox>
);

function NoticeSwitch({ type, name, explanation, icon: Icon, settings, onChange }: NoticeSettingsProps & Kind & { icon: IconComponent }) {
  // Without this permission the switch is still visible but disabled.
  const mayWrite = useCan()("profile.settings.notifications.write");
  // Links the switch to the visible name, which becomes its accessible label.
  const id = useId();
  // If a type occurs more than once, a single entry that is on suffices. The unchanged value goes
  // to `onChange`: a switch that is on reports true when pressed.
  const isOn = settings.some((setting) => setting.type === type && setting.state);
  return (
    <div className={`flex items-center gap-3 ${mayWrite ? "" : "cursor-not-allowed"}`}>
      <Icon fontSize={20} className="flex-none text-muted" />
      <div className="min-w-0 flex-1">
        <b id={id} className="block font-semibold text-ink">
          {name}
        </b>
        <span className="text-xs text-muted">{explanation}</span>
      </div>
      <Switch checked={isOn} disabled={!mayWrite} onChange={() => onChange(type, isOn)} slotProps={{ input: { "aria-labelledby": id } }} />
    </div>
  );
}
