import { position } from "#common/records/position.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import type { Service } from "../engine/service.ts";
import { setPassword } from "../engine/passwords.ts";
import { setSetting } from "../features/settings.ts";

/** Makes the demo companies. */
export async function createDemo(service: Service, password: string): Promise<void> {
  for (const [name, title] of [
    [service.settings.tenant, "Vorkan"],
    ["acme", "Acme"],
  ] as const) {
    const { store } = service.tenants.create(name);
    setSetting(store, "main.name", title);
    const positions = ["Account executive", "Backend engineer", "Customer support specialist", "Data analyst", "Інженер з якості"].map(
      (name) => store.insert(position, { name }),
    );
    const people = [
      ["owner", "Iryna", "Marchenko", ["owner"]],
      ["admin", "Oleh", "Bondar", ["all"]],
      ["recruiter", "Sofia", "Kravets", ["recruiter", "positions.module.read", "users.module.read"]],
      ["employee", "Marko", "Lysenko", ["users.module.read"]],
    ] as const;
    for (const [label, firstName, lastName, permissions] of people) {
      const roleId = store.insert(role, { name: label, permissions: [...permissions] });
      const id = store.insert(user, {
        firstName,
        lastName,
        email: `${label}@vorkan.test`,
        roleId,
        positionId: positions[0]!,
        hireDate: "2024-03-01",
      });
      await setPassword(store, id, password);
    }
  }
}
