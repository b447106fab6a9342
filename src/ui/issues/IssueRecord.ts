/** A problem as forms list it. Two may share a code. */
export interface IssueRecord {
  code: string;
  message: string;
}
