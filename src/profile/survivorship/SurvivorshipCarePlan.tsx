/** What people see in place of their treatment plan after treatment. */
export function SurvivorshipCarePlan() {
  return null;
}
