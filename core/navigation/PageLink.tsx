import { use, type ComponentProps, type MouseEvent } from "react";
import { UNSAFE_NavigationContext as NavigationContext } from "react-router";

type PageLinkProps = Omit<ComponentProps<"a">, "href"> & { /** Path that begins with a slash. */ to: string; state?: unknown };

/** Link for lists and menus. Unlike the router's link, it does not re-render on every navigation. */
export function PageLink({ to, state, target, onClick, children, ...props }: PageLinkProps) {
  const { navigator } = use(NavigationContext);

  function handleClick(event: MouseEvent<HTMLAnchorElement>) {
    onClick?.(event);
    const { defaultPrevented, button, metaKey, altKey, ctrlKey, shiftKey, currentTarget } = event;
    // The browser handles new tabs, new windows and downloads.
    if (defaultPrevented || button || metaKey || altKey || ctrlKey || shiftKey || (target && target !== "_self")) return;
    event.preventDefault();
    // A link to the current page adds no history entry.
    const isCurrentPage = currentTarget.href === location.href;
    navigator[isCurrentPage ? "replace" : "push"](to, state);
  }
  return (
    <a {...props} href={navigator.createHref(to)} target={target} onClick={handleClick}>
      {children}
    </a>
  );
}
