/*
 * Renders a button whose pressed state and colours follow `isActive`. It keeps no state, so the
 * parent has to update `isActive` after a click.
 */
import { useTranslation } from "react-i18next";
import type { IconComponent } from "#core/feature.ts";
import { TooltipIconButton } from "./TooltipIconButton.tsx";

type IconToggleButtonProps = {
  /**
   * `tooltipKey` is a translation key, looked up in the "core" namespace, not the text itself.
   */
  config: { icon: IconComponent; tooltipKey: string };
  isActive?: boolean;
  onClick?: () => void;
  className?: string;
};

/** Toggle button in a row of icons, such as chart types. */
export function IconToggleButton({ config: { icon: Icon, tooltipKey }, isActive = false, onClick, className = "" }: IconToggleButtonProps) {
  const { t } = useTranslation("core");
  const color = isActive ? "bg-accent-soft text-accent-ink" : "";
  return (
    <TooltipIconButton
      title={t(tooltipKey)}
      onClick={onClick}
      buttonProps={{ "aria-pressed": isActive, className: `sm:size-7 ${color} ${className}` }}
    >
      <Icon fontSize={20} />
    </TooltipIconButton>
  );
}
