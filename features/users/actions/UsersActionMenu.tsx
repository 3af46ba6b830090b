import type { Employee } from "#core/records/employee.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useUserCommands } from "./useUserCommands.tsx";

/** The commands on the page of an employee. */
export const UsersActionMenu = ({ item }: { item: Employee }) => (
  <ActionsMenu id={item.id} items={useUserCommands("info")(item)} color="white" />
);
