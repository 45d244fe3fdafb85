export enum AreaType {
  OWN = 1,
  VISITED = 2,
}
