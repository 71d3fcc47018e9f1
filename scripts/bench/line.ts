export interface BenchLine {
  name: string;
  value: string;
  goal?: string;
}
