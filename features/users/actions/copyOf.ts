import type { Employee } from "#core/records/employee.ts";

/** What a new record takes over from somebody's: not what belongs to that person alone. */
export function copyOf(item: Employee) {
  const own = ["inventories", "candidate", "candidateId", "files"];
  const { children, ...rest } = Object.fromEntries(Object.entries(item).filter(([name]) => !own.includes(name))) as Employee;
  return { ...rest, ...(children?.length && { children: children.map(({ id: _, ...child }) => child) }) };
}
