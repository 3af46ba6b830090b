import { useNavigate } from "react-router";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useTenantsResponse } from "./store.ts";

/** Says what went wrong, and starts every open page anew once the company's data have been replaced. */
export function useTenantsWorker() {
  const navigate = useNavigate();
  const startAnew = async () => {
    await navigate("/");
    location.reload();
  };
  useRecordWorker("tenants", useTenantsResponse(), { "tenants.createDemoData": startAnew, "tenants.deleteDemoData": startAnew });
}
