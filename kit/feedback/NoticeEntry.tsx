import { useEffect, type ComponentProps, type ReactNode } from "react";
import type { IconComponent, NotificationRenderer } from "#core/feature.ts";

type NoticeEntryProps = Partial<ComponentProps<NotificationRenderer>> & {
  icon: IconComponent;
  title: ReactNode;
  /** Where the entry leads when it is pressed. */
  to?: string;
  children?: ReactNode;
};

/** What the tray says of a notice: its kind, and below it the facts. */
export function NoticeEntry({ entity, navigateMap, icon: Icon, title, to, children }: NoticeEntryProps) {
  useEffect(() => {
    if (entity && navigateMap && to) navigateMap[entity.id] = to;
  });
  return (
    <div className="flex w-full gap-3">
      <Icon fontSize={20} className="flex-none text-muted" />
      <div className="min-w-0">
        <b className="block font-semibold text-ink">{title}</b>
        <span className="text-xs">{children}</span>
      </div>
    </div>
  );
}
