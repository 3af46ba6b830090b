import { Outlet } from "react-router";
import { useSectionRoot } from "#kit/section/useSectionRoot.ts";
import { useUser } from "./store.ts";

/** Stands around all pages of the section. */
export function UsersRoot() {
  useSectionRoot({ path: "/users", title: "users:navMenu.users", item: useUser() });
  return <Outlet />;
}
