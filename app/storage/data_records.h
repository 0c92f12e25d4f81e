#pragma once

#include <string>

#include "engine/data/reflected.h"

namespace App {

/// A number with what it stands for, to derive other records from.
class AbstractData {
  REFLECTED_RECORD(AbstractData)
 public:
  AbstractData() = default;
  AbstractData(int id, std::string description) : _id(id), _description(std::move(description)) {}

  int Id() const { return _id; }
  const std::string& Description() const { return _description; }

 private:
  int _id = 0;
  std::string _description;
};

class DataBind {
  REFLECTED_RECORD(DataBind)
 public:
  int Id() const { return _id; }
  const std::string& Description() const { return _description; }

 private:
  int _id = 0;
  std::string _description;
};

}  // namespace App
