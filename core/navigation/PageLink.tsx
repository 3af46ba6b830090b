import { use, type ComponentProps, type MouseEvent } from "react";
import { UNSAFE_NavigationContext as NavigationContext } from "react-router";

type PageLinkProps = Omit<ComponentProps<"a">, "href"> & { /** Begins with a slash. */ to: string; state?: unknown };

/** A link for lists and the menu, which hold many: the router's own is drawn again each time the address changes. */
export function PageLink({ to, state, target, onClick, children, ...props }: PageLinkProps) {
  const { navigator } = use(NavigationContext);

  function open(event: MouseEvent<HTMLAnchorElement>) {
    onClick?.(event);
    const { defaultPrevented, button, metaKey, altKey, ctrlKey, shiftKey, currentTarget } = event;
    // the browser itself opens new tabs and windows, and saves
    if (defaultPrevented || button || metaKey || altKey || ctrlKey || shiftKey || (target && target !== "_self")) return;
    event.preventDefault();
    navigator[currentTarget.href === location.href ? "replace" : "push"](to, state);
  }
  return (
    <a {...props} href={navigator.createHref(to)} target={target} onClick={open}>
      {children}
    </a>
  );
}
